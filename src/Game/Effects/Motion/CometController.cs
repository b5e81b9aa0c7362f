using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The tail of light behind a symbol that flies by.</summary>
public sealed class CometController : Component
{
    public Particles[] _tails = [];
    public Template? _explosionPrefab;

    /// <summary>Draws the tails for so long.</summary>
    public void Animate(float seconds)
    {
        foreach (var tail in _tails)
            tail.Play();
        Tweens.After(this, seconds, StopTails);
    }

    /// <summary>The symbol has landed.</summary>
    public void Explode()
    {
        if (_explosionPrefab == null)
            return;
        _explosionPrefab.Spawn().Position = Node.Position with { Z = 33 };
        StopTails();
    }

    private void StopTails()
    {
        foreach (var tail in _tails)
            tail.Stop();
    }
}
