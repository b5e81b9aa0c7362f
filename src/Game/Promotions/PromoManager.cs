using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The server's promotions: which of them count for this player now, and when they come up.</summary>
public partial class PromoManager : Component
{
    private const double SECONDS_BETWEEN_LOOKS = 0.5;

    public static PromoManager? instance;

    /// <summary>Raised when a promotion's window has closed, or with null when none will come.</summary>
    public static event Action<Promo?>? _onPromoWindowClosed;

    /// <summary>A reply with or without promotions has arrived, or the save that asked for them has failed.</summary>
    public bool _checkedPromos;

    /// <summary>The promotions on display, the most important first.</summary>
    public readonly List<Promo> _promos = [];

    /// <summary>When each promotion last came by itself in this run.</summary>
    internal readonly Dictionary<string, DateTime> _lastShowTimes = [];

    private PromoInfo[] _fullPromoList = [];
    private List<PromoInfo> _promosToDisplay = [];
    private int _runningActions;
    private double _nextLook;

    /// <summary>Raised after each choice of the promotions on display.</summary>
    public event Action? _onCheckedForActivePromos;

    /// <summary>A promotion on display may come by itself now.</summary>
    public bool PromosAvailableToShow =>
        _promos.Exists(promo => promo.ReadyToShow && promo._info.SegmentBlock() == null);

    /// <summary>All promotions that the server sent last, in its order.</summary>
    public IReadOnlyList<PromoInfo> GetFullPromoList() => _fullPromoList;

    /// <summary>Chooses anew what is on display, and fetches its art.</summary>
    public void CheckForActivePromos()
    {
        var usable = Array.FindAll(_fullPromoList, promo => promo.InitAndValidate());
        _triggerPromoInfos = usable.Where(promo => promo._triggerType != PromoInfo.TriggerType.Auto)
            .ToLookup(promo => promo._triggerType);
        _promosToDisplay = _forcePromoList.Count > 0
            ? [.. _forcePromoList]
            : PromoSegments.GenerateListOfPromosToDisplay(usable);
        _promos.RemoveAll(promo => !StaysOnDisplay(promo._info));
        _machineUnlockPromos.RemoveAll(HasEnded);
        foreach (var info in _promosToDisplay)
            if (!_promos.Exists(promo => promo._info._id == info._id))
                DownloadPromo(info);
        UILobby.instance.OrNull()?.SetThemeUnlockPromo();
        OnCheckedForActivePromos();
    }

    /// <summary>Forgets what the server has offered; the next save asks anew.</summary>
    public void Forget()
    {
        ClearAllPromos();
        _fullPromoList = [];
        CheckForActivePromos();
        _checkedPromos = false;
        ResetCheckTime();
    }

    /// <summary>Tells the buttons what is on display, once the server has answered at all.</summary>
    public void OnCheckedForActivePromos()
    {
        if (_checkedPromos)
            _onCheckedForActivePromos.Raise();
    }

    /// <summary>
    /// Whether promotions may come unasked: not before it is known whether the day's bonus waits, and to a new player
    /// only in a machine.
    /// </summary>
    public static bool ShouldShowPromo()
    {
        if (DailyGiftController.instance?._checkedDailyBonus != true)
            return false;
        return DataPersister.instance._data!.numSessions > 1
            || SlotMachine.instance.OrNull()?._themeId.IsNotEmpty() == true;
    }

    protected override void OnCreated()
    {
        instance = this;
        StartRoutine(CheckForOldPromos());
    }

    // Offers, lent machines and lower prices end by themselves, and whatever tells of them must learn it.
    protected override void OnUpdate()
    {
        if (Time.Now < _nextLook)
            return;
        _nextLook = Time.Now + SECONDS_BETWEEN_LOOKS;
        var actions = PromoAction.CountPassives();
        if (actions == _runningActions && !_promos.Exists(HasEnded) && !_machineUnlockPromos.Exists(HasEnded))
            return;
        _runningActions = actions;
        CheckForActivePromos();
    }

    private static bool HasEnded(Promo promo) =>
        !instance!.IsForcedPromo(promo._info) && !promo._info.IsCurrentlyActivePromo();

    // One that the server no longer sends stays for as long as it was promised, unless its segment has moved on.
    private bool StaysOnDisplay(PromoInfo info)
    {
        if (IsForcedPromo(info))
            return true;
        if (!info.InitAndValidate() || !info.IsCurrentlyActivePromo())
            return false;
        return _promosToDisplay.Exists(shown => shown._id == info._id)
            || !_promosToDisplay.Exists(shown => shown._segmentName == info._segmentName);
    }
}
