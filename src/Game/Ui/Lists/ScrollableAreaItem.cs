using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>An entry of a long list of people.</summary>
public abstract class ScrollableAreaItem
{
    /// <summary>The picture to download. It holds the person's id, so namesakes have one each.</summary>
    public string? _avatarUrl;
    public string? _snId;

    /// <summary>Shown until the picture has come.</summary>
    public Sprite? _placeholder;

    /// <summary>The row that shows it now, if any.</summary>
    public Component? _poolItem;

    /// <summary>What its row calls it.</summary>
    public abstract string GetName();
}
