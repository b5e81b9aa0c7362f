/*
 * Fills a page from the theme's own description: it connects the close button, sets the picture
 * and puts the cards on one shelf. Each call adds a handler and cards, so a layout should be
 * filled once.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A page of the theme's own: its picture, and its cards side by side.</summary>
public sealed class LayoutCustomPage : BaseLayout
{
    public Picture? _image;
    public Template _card = null!;
    public SpriteButton? _closeButton;

    public override void SetData(PaytablePage page, object?[] data)
    {
        if (data is not [Paytable.CustomPageInfo info])
        {
            Refuse(data, 1);
            return;
        }
        _closeButton?.Clicked += page._paytable.CloseButtonOnClick;
        _image?.Sprite = info._sprite;
        _image?.Enabled = info._sprite != null;
        // Shelve sizes each card before Show, which reads its box.
        var cards = _root.Shelve<PaytableCard>(_card, info._cards.Length, y: 0, _root.Box!.Height, widest: 720);
        foreach (var (card, feature) in cards.Zip(info._cards))
            card.Show(feature, Model);
    }
}
