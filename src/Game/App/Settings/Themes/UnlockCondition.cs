namespace Quillmarsh.Game;

/// <summary>What a player needs to unlock a machine.</summary>
[Flags]
public enum UnlockCondition
{
    Level = 1,
    KeyCount = 2,
}
