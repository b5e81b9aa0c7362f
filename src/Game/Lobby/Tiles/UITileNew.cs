using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One cell of the lobby: a machine's card with its tags, or the promotion.</summary>
public partial class UITileNew : Control
{
    /// <summary>How far the lower half of a tall card lies below its upper.</summary>
    internal const float TALL_CARD_DROP = 268;

    /// <summary>Holds the card and all that lies on it; it slides in, and is hidden outside the view.</summary>
    public Node _animationRoot = null!;

    private UILobby _lobby = null!;

    /// <summary>None on the promotion's tile.</summary>
    public SlotMachineLobbyConfig? _theme { get; private set; }

    public ThemeSpecificSettings? _settings { get; private set; }

    /// <summary>The machine's place in the theme list.</summary>
    public int _order { get; private set; }

    public bool _isPromo { get; private set; }

    /// <summary>The machine's id, or a word for the log.</summary>
    public string ThemeId => _isPromo ? "Promo" : _theme?._id ?? "NULL";

    /// <summary>The card takes the cell below too.</summary>
    public bool IsTall =>
        GameSettings.instance.GetLobbyCardSettings(_theme?._id)?._style == ThemeSelectorCardViewSwitcher.Style.Tall;

    /// <summary>How far the tile stands to the right of the screen's middle.</summary>
    internal float OffsetFromMiddle => Node.Position.X - Brain.GetMiddleScreenPosition().X;

    private bool _isVisible => _animationRoot.Active;

    private float WayOutOfSight => (Brain._screenWidth + _lobby._tilesGrid.CellSize.X) / 2;

    /// <summary>Makes this a machine's tile; the card comes later.</summary>
    public void SetTileInitial(SlotMachineLobbyConfig theme, ThemeSpecificSettings? settings, int order)
    {
        _theme = theme;
        _settings = settings;
        _order = order;
        Node.Name = theme._id;
        if (!IsTall)
            return;
        var area = Get<HitArea>()!;
        area.Size.Y += TALL_CARD_DROP;
        area.Center.Y -= TALL_CARD_DROP / 2;
    }

    /// <summary>False spares the drawing of a tile outside the view.</summary>
    public void SetVisibleStatus(bool status) => _animationRoot.Active = status;

    /// <summary>No part of the tile can be seen.</summary>
    public bool IsTileOffScreen() => this.Exists() && Math.Abs(OffsetFromMiddle) > WayOutOfSight;

    /// <summary>Puts the card a screen to the right of its place if it will slide in, else into its place.</summary>
    public void SetUpForSlideIn(bool slidesIn) =>
        _animationRoot.LocalPosition = slidesIn
            ? new Vector3(Brain._screenWidth + _lobby._tilesGrid.CellSize.X / 2, 0, 0)
            : default;

    /// <summary>Brings a card that was set up to slide in to its place.</summary>
    public void SlideIn(float animTime) => _animationRoot.MoveLocalXTo(0, animTime).Ease(Ease.OutBack).Overshoot(0.7f);

    protected override void OnCreated()
    {
        _lobby = UILobby.instance!;
        TournamentDataManager.TournamentsUpdated += OnTournaments;
        base.OnCreated();
    }

    protected override void OnEnabled() => ShowState();

    protected override void OnDisabled() => AbandonEntry();

    protected override void OnDestroyed()
    {
        TournamentDataManager.TournamentsUpdated -= OnTournaments;
        ClearTile(hidingLobby: true, clearUnusedResources: true);
    }
}
