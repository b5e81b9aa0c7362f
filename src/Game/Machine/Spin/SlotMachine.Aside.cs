using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachine
{
    private float _asideScale = 1;
    private float _fitScale = 1;
    private Vector2 _fitOffset;

    /// <summary>How far the machine has been moved so far, for both reasons together.</summary>
    private Vector3 _shift;

    /// <summary>How far the reels stand from their home.</summary>
    public Vector3 Aside { get; private set; }

    /// <summary>
    /// Moves the reels from their home with all that a theme has set around them. Its backdrop and the controls stay as
    /// they are seen.
    /// </summary>
    public void StandAside(Vector2 offset, float scale)
    {
        Aside = new Vector3(offset, 0);
        _asideScale = scale;
        PlaceReels();
    }

    /// <summary>Moves and shrinks the reels into a cabinet's window, which itself stands aside with them.</summary>
    public void FitReels(Vector2 offset, float scale)
    {
        _fitOffset = offset;
        _fitScale = scale;
        PlaceReels();
    }

    private void PlaceReels()
    {
        var step = Aside + new Vector3(_fitOffset * _asideScale, 0) - _shift;
        var scale = _asideScale * _fitScale;
        _shift += step;
        // The place in the world to which MoveReels brings the reels back.
        _reelsHome += step;
        Node.LocalPosition += step;
        Node.LocalScale = new Vector3(scale, scale, 1);
        // The backdrop moves and shrinks with the machine, and its camera makes up for that.
        var underlay = CameraLocator.instance.OrNull()?._reelsUnderlay.OrNull();
        underlay?.Node.LocalPosition += step;
        underlay?.Zoom = 1 / scale;
        foreach (var canvas in Node.GetAllBelow<CanvasAutoScaler>(includeHidden: true))
        {
            canvas.SetSizeFromSpriteCamera();
            // It keeps its size, however small the machine.
            canvas.Node.LocalScale /= canvas.Node.WorldScale;
        }
    }

    private void ShowTournamentPanel()
    {
        var tournaments = TournamentDataManager.instance;
        var name = GameSettings.instance._footprint?.tournamentPanel;
        if (!GameSettings.instance._hasTournaments || !UiManager.instance._enterTournament
            || tournaments == null || string.IsNullOrEmpty(name))
            return;
        var panel = Assets.Load<Template>(name)?.Spawn();
        if (panel == null)
            return;
        panel.SetParent(Node);
        _extras.Add(panel);
        var theme = _themeId ?? "";
        panel.Get<TournamentGameUiPanel>()!.ShowFor(entering: tournaments.TournamentForThemeExists(theme),
            progressive: tournaments.TryGetProgressiveTournament(theme) != null);
    }
}
