using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Darkens the background and sprinkles the borders while free spins last.</summary>
public sealed class FreeSpinEffect : Component
{
    private const float Darkness = 0.6f, InTime = 1, OutTime = 1.5f;

    public Particles? _ovalParticles;
    public Particles? _leftBorderParticles, _rightBorderParticles, _topBorderParticles, _bottomBorderParticles;
    public Picture? _darkenBackgroundSprite;

    private Tween? _fade;
    private bool _effectOver;

    /// <summary>Ends a show of free spins: gently when it has this effect, else at once.</summary>
    public static void Dismiss(Node? show)
    {
        if (show.OrNull()?.Get<FreeSpinEffect>() is { } effect)
            effect.StopFreeSpinEffect();
        else
            show.OrNull()?.Destroy();
    }

    /// <summary>Lets the effect fade, and then removes it.</summary>
    [Bindable]
    public void StopFreeSpinEffect()
    {
        if (_effectOver)
            return;
        _effectOver = true;
        _ovalParticles?.Stop();
        _leftBorderParticles?.Stop();
        _rightBorderParticles?.Stop();
        _topBorderParticles?.Stop();
        _bottomBorderParticles?.Stop();
        _fade?.Kill();
        _darkenBackgroundSprite?.FadeTo(0, OutTime).Ease(Ease.InQuad);
        Node.Destroy(OutTime);
    }

    protected override void OnStart()
    {
        if (!_effectOver)
            _fade = _darkenBackgroundSprite?.ColorTo(new Color(0, 0, 0, Darkness), InTime).Ease(Ease.InQuad);
    }
}
