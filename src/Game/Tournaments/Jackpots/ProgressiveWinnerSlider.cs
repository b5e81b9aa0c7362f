using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// A smaller way to cheer a jackpot than its window:
/// a sign between two rows of bulbs that comes down from behind the top bar.
/// </summary>
public class ProgressiveWinnerSlider : Component
{
    private const float SLIDE_OFFSET = 250;
    private const float SLIDE_TIME = 0.4f;

    /// <summary>All of the sign, bulbs included; the template has it where it is to stand.</summary>
    public Node _sign = null!;

    /// <summary>Goes off behind the sign when the sign has come down.</summary>
    public Template? _effect;
    public SoundClip? _sound;

    /// <summary>Brings the sign down, unless it is there.</summary>
    [Bindable]
    public void SlideIn()
    {
        if (_sign.Active)
            return;
        _sign.Active = true;
        _sign.MoveLocalYTo(_sign.LocalPosition.Y - SLIDE_OFFSET, SLIDE_TIME).Ease(Ease.OutQuad).OnDone(JackpotEffect);
    }

    protected override void OnCreated()
    {
        _sign.LocalPosition = _sign.LocalPosition with { Y = _sign.LocalPosition.Y + SLIDE_OFFSET };
        _sign.Active = false;
    }

    private void JackpotEffect()
    {
        _sound.Play();
        _effect?.Spawn(_sign).SetLayerInTree(Node.Layer);
    }
}
