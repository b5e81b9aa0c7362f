using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Tints all below it as a night fades in, for moving scenery that can't have a second picture.</summary>
public sealed class NightTint : Component
{
    public Group? _night;
    public Color _tint = Color.White;

    private readonly List<Renderer> _renderers = [];
    private float _shown;

    protected override void OnCreated() => Node.CollectBelow(_renderers, includeHidden: true);

    protected override void OnLateUpdate()
    {
        if (_night!.Alpha == _shown)
            return;
        _shown = _night.Alpha;
        foreach (var renderer in _renderers)
            renderer.Tint = Color.Lerp(Color.White, _tint, _shown);
    }
}
