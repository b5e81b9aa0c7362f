using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// The models that everybody shares. Each is set by whoever makes it.
public partial class Brain
{
    public GameSettings _gameSettings = null!;
    public GameConsts _gameConsts = null!;

    /// <summary>The player's record, once it has loaded.</summary>
    public PersistedData? _pd;

    /// <summary>The player's coins as the rules see them.</summary>
    public CreditBalanceModel? _credits;
    public KeyManager? _keyManager;

    public ExpManagerModel? _xp;
    public VipManagerModel? _vipManagerModel;
    public LevelUpModel? _levelUpModel;
    public PiggyBankModel? _piggyBankModel;
    public TournamentDataManager? _tdm;
    public ReelSpinManager? _rsm;
    public DynamicTuningManager? _dtm;
    public SlotMachine? _slotMachine;

    /// <summary>The server's latest tuning, once it has arrived.</summary>
    public TuningData? _tuningData;

    public bool IsPayer() => _pd?.purchasedSkus is { Count: > 0 };

    /// <summary>Small values kept in the player's record; null without a record.</summary>
    public GenericKeyValueCollection? GetGenericKeyValueCollection()
    {
        if (_pd == null) return null;
        return _pd.genericKeyValueCollection ??= [];
    }
}
