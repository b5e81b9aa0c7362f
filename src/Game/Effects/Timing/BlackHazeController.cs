using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Fades a dark haze in when it is made.</summary>
public sealed class BlackHazeController : Component
{
    public Renderer? _blackHaze;

    protected override void OnCreated()
    {
        if (_blackHaze == null)
            return;
        var full = _blackHaze.Color;
        _blackHaze.Color = full.WithAlpha(0);
        _blackHaze.FadeTo(full.A, 0.5f);
    }
}
