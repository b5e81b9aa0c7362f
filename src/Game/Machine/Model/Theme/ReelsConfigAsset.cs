using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The content file of one reel layout.</summary>
public sealed class ReelsConfigAsset : DataAsset
{
    public ReelsConfig _reelsConfig = new();
}
