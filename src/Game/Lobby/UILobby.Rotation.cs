using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The cards move in turns, group by group, so that the lobby is never restless.
public partial class UILobby
{
    /// <summary>Only cards inside this area move.</summary>
    public HitArea _animateLobbyCardTrigger = null!;

    private int _cardsPerAnimationRotation;
    private int _currentAnimationRotationIndex;

    /// <summary>Null while no group has a turn.</summary>
    private double? _timeCurrentAnimationRotationStarted;

    /// <summary>Raised with the group whose turn it is.</summary>
    public event Action<int>? OnAnimationIndexChanged;

    public List<UITileNew> _currentlyAnimatingTiles { get; } = [];

    // Despite its name the setting counts groups: 0 gives each tile one of its own, -1 puts all into one.
    private int GroupCount =>
        Math.Max(1, _cardsPerAnimationRotation == 0 ? _themes.Length : _cardsPerAnimationRotation);

    private float _totalAnimTime => _config._cardAnimationTime * _config._cardAnimationLoopNumber;

    internal int AnimationGroupOf(int order) => order % GroupCount;

    private void SetUpAnimationTrigger()
    {
        _animateLobbyCardTrigger.Node.Active = !_config._disableCardsAnimationRotations;
        _animateLobbyCardTrigger.Center = IsWide
            ? _config._animationTriggerPhonePosition
            : _config._animationTriggerTabletPosition;
        _animateLobbyCardTrigger.Size.X = IsWide
            ? _config._animationTriggerPhoneWidth
            : _config._animationTriggerTabletWidth;
        _cardsPerAnimationRotation = IsWide
            ? _config._cardsPerAnimationRotation
            : _config._cardsPerAnimationTabletRotation;
    }

    private void SetUpAnimationRotation()
    {
        if (!_config._disableCardsAnimationRotations)
            GiveTurnTo(_currentCenteredTheme.OrNull()?._rotator?._index ?? 0);
    }

    /// <summary>Lets the next group of cards move when the present one has had its time.</summary>
    private void AdvanceAnimationRotation()
    {
        if (_timeCurrentAnimationRotationStarted is { } started
            && (_currentlyAnimatingTiles.Count == 0 || Time.Now > started + _totalAnimTime))
            GiveTurnTo((_currentAnimationRotationIndex + 1) % GroupCount);
    }

    private void GiveTurnTo(int group)
    {
        _timeCurrentAnimationRotationStarted = Time.Now;
        _currentAnimationRotationIndex = group;
        OnAnimationIndexChanged.Raise(group);
    }
}
