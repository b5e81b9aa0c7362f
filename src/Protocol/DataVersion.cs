namespace Quillmarsh.Protocol;

/// <summary>What client and server must agree on before they talk.</summary>
public static class DataVersion
{
    public const int CURRENT = 81;
    public const string GAME_ID = "qmz";
}
