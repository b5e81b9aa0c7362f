using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Keeps the still art dark while its reel turns, and when its win is paused.</summary>
public sealed class SymbolAnimationDarkWhileSpinning : SymbolBehaviour
{
    /// <summary>The still art is dark only when a win is paused.</summary>
    public bool _activeOnlyDuringPaylines;
    public Color _darkColor = new(0.3f, 0.3f, 0.3f);

    public void Apply() => Still?.Color = _darkColor;

    public void Restore() => Still?.Color = Color.White;

    protected override void Attached() => Still?.Color = _activeOnlyDuringPaylines ? Color.White : _darkColor;

    protected override void Played() => Restore();

    protected override void Paused() => Apply();

    protected override void ReelStopped() => Restore();
}
