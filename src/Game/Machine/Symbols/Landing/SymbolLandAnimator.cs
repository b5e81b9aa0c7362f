using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Greets a symbol that has landed: a flash swells over its cell and fades.</summary>
public class SymbolLandAnimator : Component
{
    public Picture? _sprite;
    public Vector3 _maxScale = new(0.4f, 4, 1);

    private Sequence? _seq;

    protected override void OnCreated()
    {
        _sprite ??= Get<Picture>();
        DoAnimate();
    }

    protected override void OnDestroyed() => Stop();

    /// <summary>Begins the greeting.</summary>
    public virtual void DoAnimate() => Animate(Node, _sprite);

    /// <summary>Breaks the greeting off.</summary>
    public virtual void Stop()
    {
        _seq?.Kill();
        _seq = null;
    }

    /// <summary>Plays the flash on a node and fades its picture; the animator is gone afterwards.</summary>
    public void Animate(Node? t, Picture? sprite)
    {
        if (!t.Exists())
            return;
        t.Active = true;
        t.LocalScale = new Vector3(0, 1, 1);
        _seq = new Sequence()
            .Then(t.ScaleTo(_maxScale, 0.3f).Ease(Ease.Linear).Delay(0.2f))
            .Then(t.ScaleTo(1, 0.5f).Ease(Ease.OutBack))
            .Pause(0.8f);
        if (sprite.Exists())
            _seq.Then(sprite.ColorTo(Color.White.WithAlpha(0), 0.6f));
        _seq.OnDone(() => Node.Destroy(0.1f));
    }
}
