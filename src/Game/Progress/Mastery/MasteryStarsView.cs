using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows the stars of one machine: as a plate on its card, or as the slider that tells of a new one.</summary>
public partial class MasteryStarsView : Component
{
    /// <summary>The lit stars of a plate, each over its dark place.</summary>
    public Node[] _stars = [];

    private string? _themeId;

    /// <summary>Binds a plate to a machine.</summary>
    public void SetUpLobbyCardPrefab(string themeId)
    {
        _themeId = themeId;
        Refresh();
    }

    protected override void OnCreated()
    {
        MasteryStarsModel._onChanged += Refresh;
        if (_slider != null)
            instance = this;
    }

    protected override void OnDestroyed() => MasteryStarsModel._onChanged -= Refresh;

    private void Refresh()
    {
        var stars = _themeId == null ? 0 : MasteryStarsModel.GetStars(_themeId);
        for (var i = 0; i < _stars.Length; i++)
            _stars[i].Active = i < stars;
    }

    private void DropInNewestStar(float delay)
    {
        if (Array.FindLast(_stars, star => star.Active) is not { } newest)
            return;
        newest.LocalScale = Vector3.Zero;
        new Sequence(this).Pause(delay)
            .Call(() => GlobalSounds.Play(sounds => sounds._rewardXp))
            .Then(newest.ScaleTo(2.4f, 0.15f).Ease(Ease.OutCubic))
            .Then(newest.ScaleTo(1, 0.4f).Ease(Ease.OutBounce));
    }
}
