using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The lobby's layout; "tablet" means screens narrower than 1.6 to 1.</summary>
public class LobbyConfig : DataAsset
{
    public const string DEFAULT_LOBBY_CARD_RESOURCE_PREFIX = "lobbycard-";

    /// <summary>False lets cards with moving parts move all the time, since they take no turns.</summary>
    public bool _animatedCards = true;

    /// <summary>Gives no group a turn: the cards move all the time, as without <see cref="_animatedCards"/>.</summary>
    public bool _disableCardsAnimationRotations;
    public int _itemsPerColumn = 1;

    /// <summary>How many groups of cards take turns in moving: 0 makes each card one, -1 all together.</summary>
    public int _cardsPerAnimationRotation = 4;
    public int _cardsPerAnimationTabletRotation = 3;

    /// <summary>
    /// How often a group's cards play their animation in its turn, and how long that takes each time.
    /// </summary>
    public int _cardAnimationLoopNumber = 3;
    public float _cardAnimationTime = 2;

    /// <summary>Where the view of the cards stands and how high it is, in place of its template's values.</summary>
    public bool _useYPos;
    public float _yPos;
    public bool _useTabletYPos;
    public float _tabletYPos;
    public bool _useHeight;
    public float _height;
    public bool _useTabletHeight;
    public float _tabletHeight;
    public bool _useCustomCellSize;
    public Vector2 _customCellSize;
    public bool _useCustomScale;
    public Vector3 _customScale = Vector3.One;
    public bool _useCustomScaleTablet;
    public Vector3 _customScaleTablet = Vector3.One;
    public bool _useCustomPadding;

    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 _customPadding;

    public Vector2 _spacing = new(-13, 0);
    public bool _useCustomSpacingTablet;
    public Vector2 _spacingTablet = new(-13, 0);
    public bool _hasPromo = true;

    /// <summary>Only cards in this area of the screen move.</summary>
    public Vector2 _animationTriggerPhonePosition;
    public float _animationTriggerPhoneWidth;
    public Vector2 _animationTriggerTabletPosition;
    public float _animationTriggerTabletWidth;
    public string _lobbyCardResourcePrefix = "";

    /// <summary>How the cards glide after the player's hand.</summary>
    public LobbyMovementSettings? _lobbyMovementSettingsPhone;
    public LobbyMovementSettings? _lobbyMovementSettingsTablet;
    public Template? _tagsProvider;
    public Vector2 _tagPos;
    public Vector2 _secondaryTagPos;
    public Vector2 _masteryStarsPos;

    /// <summary>The cards move, group by group.</summary>
    public bool CardsTakeTurns => _animatedCards && !_disableCardsAnimationRotations;

    /// <summary>The resource that holds a machine's card.</summary>
    public string GetLobbyCardResourceName(string themeId) =>
        (_lobbyCardResourcePrefix.IsEmpty() ? DEFAULT_LOBBY_CARD_RESOURCE_PREFIX : _lobbyCardResourcePrefix)
            + themeId.ToLowerInvariant();
}
