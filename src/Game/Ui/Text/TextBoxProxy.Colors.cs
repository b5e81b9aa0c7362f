using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class TextBoxProxy
{
    private Label? First => _texts.Length > 0 ? _texts[0] : null;

    /// <summary>The colour of the first label; the others keep theirs.</summary>
    public Color color
    {
        get => First?.Color ?? Color.White;
        set => First?.Color = value;
    }

    /// <summary>The lower colour of the first label's gradient.</summary>
    public Color color2
    {
        get => First?.Style.Bottom ?? First?.Style.Top ?? Color.White;
        set
        {
            if (First is not { } first)
                return;
            // The style may be shared with every other text of its kind.
            first.Style = first.Style.Copy();
            first.Style.Bottom = value;
        }
    }

    /// <summary>Lets the text jump to an alpha and fade back to its own, whatever `from` says.</summary>
    public void FadeColor(float fadeValue, float duration, bool from) =>
        Tweens.Number(this, fadeValue, color.A, duration, alpha => color = color.WithAlpha(alpha));
}
