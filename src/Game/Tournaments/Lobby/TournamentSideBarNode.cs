using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>One tournament in the lobby; each look of it has only some of these parts.</summary>
public partial class TournamentSideBarNode : Component
{
    // For this share of its time a tournament counts as new.
    private const float JUST_STARTED = 0.25f;

    /// <summary>Holds all the other parts, and moves with them.</summary>
    public Picture _bgImage = null!;
    public Sprite? _normalBg;
    public Sprite? _justStartedBg;
    public Node? _justStartedTag;
    public ThemeIcon? _themeImage;
    public Label? _themeName;
    public Label? _prizePool;
    public string _prizePoolPrefix = Label.Icon;
    public bool _useFullPrizeValue;
    public Label? _userCount;
    public CountdownTimer _timeLeft = null!;
    public Node? _lockedArea;
    public Label? _unlockLevel;
    public Button? _enterButton;

    public Tournament? _data { get; private set; }

    private bool HasLevel => DataPersister.instance._data?.xpLevel >= _data?.GetLockLevel();

    private bool IsUnlocked => HasLevel && UITileNew.IsUnlocked(_data!.theme ?? "");

    /// <summary>Shows a tournament as the newest list has it.</summary>
    public void SetData(Tournament tournament)
    {
        _data = tournament;
        var pool = _useFullPrizeValue
            ? $"{tournament.prizePool:N0}"
            : HelperMethods.ConvertToShortNumberNotation3(tournament.prizePool);
        _prizePool?.Text = _prizePoolPrefix + pool;
        // Brisbow's cards tell the prize alone.
        if (GameSettings.instance._isBrisbow)
            return;
        _themeImage?.Show(tournament.theme);
        _unlockLevel?.Text = HasLevel ? "locked" : "level " + tournament.GetLockLevel();
        _themeName?.Text = tournament.displayName.IsEmpty()
            ? SlotMachineThemeConfig.GetThemeNameFromId(tournament.name)
            : tournament.displayName;
        _userCount?.SetNumber(tournament.numPlayers, after: tournament.numPlayers == 1 ? " player" : " players");
        _timeLeft.StartTimer(tournament.startTime, tournament.endTime, onTimerFinishedCb: null);
        _lockedArea?.Active = !IsUnlocked;
        _enterButton?.Node.Active = IsUnlocked && !_waitingForDownload;
        // The timer's share is what is still to come.
        var justStarted = IsUnlocked && _timeLeft.AlreadyStarted() && 1 - _timeLeft.PercentComplete() < JUST_STARTED;
        _justStartedTag?.Active = justStarted;
        _bgImage.Sprite = justStarted ? _justStartedBg : _normalBg;
    }

    /// <summary>Comes to its place from the side, after some seconds.</summary>
    public void SlideIn(float fromX, float delay)
    {
        Tween.Kill(Node);
        Tween.Kill(_bgImage.Node);
        Node.LocalScale = Vector3.One;
        _bgImage.Node.Box!.AnchoredPosition = new Vector2(fromX, 0);
        _bgImage.Node.MoveAnchoredTo(Vector2.Zero, 0.4f).Delay(delay).Ease(Ease.OutExpo);
    }
}
