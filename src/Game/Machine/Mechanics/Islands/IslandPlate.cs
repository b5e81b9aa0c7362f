using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The land under one cell. Its pictures are sorted by depth alone, so that all sand lies over all foam, the
/// neighbours' too, and they merge into one coast.
/// </summary>
public sealed class IslandPlate : Component
{
    private const float RiseTime = 0.25f, SinkTime = 0.2f, Small = 0.6f;

    // Between the reel's strip and its symbols.
    private const int SunkenOrder = -6;

    public Group? _land;
    public Picture[] _pictures = [];

    /// <summary>Made on the plate as it breaks the water.</summary>
    public Template? _splash;

    private Tween? _growth, _fade;
    private float _timeLeft;
    private bool _isUp;

    /// <summary>Comes up after the delay, or stays up, until so many seconds from now.</summary>
    public void Rise(float delay, float seconds, bool splashes)
    {
        _timeLeft = seconds;
        if (_isUp)
            return;
        SetUp(true);
        var land = _land!.Node;
        land.Active = true;
        land.LocalScale = new Vector3(Small);
        _land.Alpha = 0;
        _growth = land.ScaleTo(1, RiseTime).Ease(Ease.OutBack).Delay(delay);
        var splash = splashes ? _splash : null;
        _fade = _land.FadeTo(1, RiseTime / 3).Delay(delay).OnDone(() => splash?.Spawn(Node));
    }

    public void Sink()
    {
        if (!_isUp)
            return;
        SetUp(false);
        _growth = _land!.Node.ScaleTo(Small, SinkTime).Ease(Ease.InQuad);
        _fade = _land.FadeTo(0, SinkTime).OnDone(() => _land.Node.Active = false);
    }

    // Late, so that the next pulse of the same frame can keep it up.
    protected override void OnLateUpdate()
    {
        if (_timeLeft <= 0)
            Sink();
        _timeLeft -= Time.Delta;
    }

    // Up, it lies over the dimming. Sinking, it goes below the symbols at once, lest it hide one that is back on its
    // reel.
    private void SetUp(bool up)
    {
        _isUp = up;
        _growth?.Kill();
        _fade?.Kill();
        _land!.Node.SetLayerInTree(up ? Node.Layer : Layers.symbolsLayerMask);
        foreach (var picture in _pictures)
            picture.Order = up ? 0 : SunkenOrder;
    }
}
