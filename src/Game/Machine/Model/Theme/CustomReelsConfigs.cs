namespace Quillmarsh.Game;

/// <summary>Which content file holds a reel layout.</summary>
public sealed class CustomReelsConfigs
{
    public ReelsConfig.ReelsConfiguration configType;
    public string reelsConfigResourcePath = "";
}
