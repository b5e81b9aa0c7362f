using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Keeps nodes hidden for the first frame, or for a time.</summary>
public sealed class DelayedActivation : Component
{
    public List<Node?> _objects = [];

    /// <summary>Hides the nodes for one frame; false waits for the delay instead.</summary>
    public bool _waitForOneFrame = true;
    public float _delay;

    protected override void OnCreated() => Show(false);

    protected override void OnStart() => StartRoutine(ShowLater());

    private IEnumerator ShowLater()
    {
        yield return _waitForOneFrame ? null : Wait.Seconds(_delay);
        Show(true);
    }

    private void Show(bool shown)
    {
        foreach (var node in _objects)
            node.OrNull()?.Active = shown;
    }
}
