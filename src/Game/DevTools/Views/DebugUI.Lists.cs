/*
 * Lists textures, audio clips, meshes or materials with their sizes, and previews a texture on
 * request. Each list button hands its entries to FillList, which clears the old lines and adds new
 * ones through AddItem. A line's click leads to ShowPreview, and Preview swaps the buttons panel
 * for the preview panel or back.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class DebugUI
{
    public Template _linePrefab = null!;
    public Node _root = null!;
    public Node _buttonsPanel = null!;
    public Node _previewPanel = null!;
    public TextBoxProxy _preivewPanelText = null!;
    public Picture _previewPanelImage = null!;

    /// <summary>
    /// Holds the lines that AddItem spawned, so Clear leaves any other child of the root alone.
    /// </summary>
    private readonly List<DebugUILine> _items = [];

    [Bindable]
    public void UpdateTexturesList() => FillList(Textures, doSort: true);

    [Bindable]
    public void UpdateAudioClipsList() => FillList(AudioClips, doSort: true);

    [Bindable]
    public void UpdateMeshesList() => FillList(Meshes, doSort: false);

    [Bindable]
    public void UpdateMaterialList() => FillList(Materials, doSort: false);

    /// <summary>Empties the list, which lets go of what it named.</summary>
    [Bindable]
    public void Clear()
    {
        foreach (var line in _items)
            line.Node.Destroy();
        _items.Clear();
    }

    [Bindable]
    public void HidePreview() => Preview(null);

    private void FillList(List<Entry> entries, bool doSort)
    {
        Clear();
        // Sorting puts the largest entry first; meshes and materials keep the order they come in.
        foreach (var entry in doSort ? [.. entries.OrderByDescending(entry => entry._size)] : entries)
            AddItem($"{entry._name} / {GetSizeString(entry._size)}", entry._userData is Texture, entry._userData);
        // The new list shows from its top.
        _root.Box!.AnchoredPosition = default;
        UpdateInfo();
    }

    private void AddItem(string text, bool showButton, object userData)
    {
        var line = _linePrefab.Spawn(_root).Get<DebugUILine>()!;
        line.Fill(text, showButton, userData);
        line.onClick += ShowPreview;
        _items.Add(line);
    }

    private void ShowPreview(DebugUILine line)
    {
        // The texture may have been disposed since the list was filled; the click then does
        // nothing.
        if (line._userData is not Texture { IsDisposed: false } texture)
            return;
        _preivewPanelText.text = line._text.text;
        Preview(new Sprite
        {
            Name = texture.Name,
            Texture = texture,
            Uv = new Rect(0, 0, 1, 1),
            Size = new(texture.Width, texture.Height),
        });
    }

    /// <summary>
    /// Null empties the picture and brings the buttons back.
    /// </summary>
    private void Preview(Sprite? sprite)
    {
        _previewPanelImage.Sprite = sprite;
        _previewPanel.Active = sprite != null;
        _buttonsPanel.Active = sprite == null;
    }
}
