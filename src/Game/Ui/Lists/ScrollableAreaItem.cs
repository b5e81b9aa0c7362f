using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>An entry of a long list of people.</summary>
public abstract class ScrollableAreaItem
{
    /// <summary>The picture to download. It holds the person's id, so namesakes have one each.</summary>
    public string? _avatarUrl;

    /// <summary>The person's id in the social network.</summary>
    public string? _snId;

    /// <summary>Shown until the picture has come.</summary>
    public Sprite? _placeholder;

    /// <summary>The row that shows the entry now, if any.</summary>
    public Component? _poolItem;

    /// <summary>The name that the entry's row shows.</summary>
    public abstract string GetName();
}
