/*
 * Compares each entry's _aspect with Brain._widescreen once, at creation, and switches off the
 * nodes that do not match. Matching nodes are left as they are, so one that starts inactive is not
 * switched on here.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Hides what belongs to the other shape of screen.</summary>
public class CustomAspectRatioObjects : Component
{
    public enum TargetAspect
    {
        WidescreenOnly = 0,
        NormalOnly = 1,
    }

    public class ObjectEntry
    {
        public TargetAspect _aspect;
        public Node? _gameObject;
    }

    public ObjectEntry[] _objects = [];

    protected override void OnCreated()
    {
        foreach (var entry in _objects)
        {
            var isForWidescreen = entry._aspect == TargetAspect.WidescreenOnly;
            if (isForWidescreen != Brain._widescreen)
                entry._gameObject?.Active = false;
        }
    }
}
