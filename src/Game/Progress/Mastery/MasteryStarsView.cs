using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows the stars of one machine.</summary>
public class MasteryStarsView : Component
{
    public static MasteryStarsView? instance;

    public bool _canBeShownFirstTime;

    /// <summary>The lit stars, each over its dark place.</summary>
    public Node[] _stars = [];

    private string? _themeId;

    /// <summary>Binds the badge on a lobby card to a machine.</summary>
    public void SetUpLobbyCardPrefab(string themeId)
    {
        _themeId = themeId;
        Refresh();
    }

    protected override void OnCreated() => MasteryStarsModel._onChanged += Refresh;

    protected override void OnDestroyed() => MasteryStarsModel._onChanged -= Refresh;

    private void Refresh()
    {
        var stars = _themeId == null ? 0 : MasteryStarsModel.GetStars(_themeId);
        for (var i = 0; i < _stars.Length; i++)
            _stars[i].Active = i < stars;
    }
}
