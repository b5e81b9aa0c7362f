using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Takes its node away once it has been shown for so long; hidden time doesn't count.</summary>
public sealed class DelayedDestruction : Component
{
    public float _delay = 2;

    private float _time;

    protected override void OnUpdate()
    {
        _time += Time.Delta;
        if (_time >= _delay)
            Node.Destroy();
    }
}
