namespace Quillmarsh.Game;

/// <summary>What a promotion's art does to the lobby.</summary>
public enum PromoActionType
{
    None = 0,
    ThemeUnlock = 4,
}
