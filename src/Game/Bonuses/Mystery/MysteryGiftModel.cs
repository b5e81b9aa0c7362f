using System.Text.RegularExpressions;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// Coins that wait at some levels. The record remembers the last gift paid, so that none is lost, wherever its level
/// was reached.
/// </summary>
public static partial class MysteryGiftModel
{
    private static MysteryGiftLevel[] _data = [];

    /// <summary>Raised with the next gift when the level, the record or the table has changed.</summary>
    public static event Action<MysteryGiftLevel>? _onMysteryGiftChanged;

    /// <summary>Level 0 stands for no gift.</summary>
    public readonly record struct MysteryGiftLevel(int lvl, long coins)
    {
        public override string ToString() => FormattableString.Invariant($"level={lvl} coins={coins:N0}");
    }

    /// <summary>The last gift whose level the player has reached.</summary>
    public static MysteryGiftLevel _currentGift => Array.FindLast(_data, gift => gift.lvl <= Record?.xpLevel);

    /// <summary>The first gift above the player's level.</summary>
    public static MysteryGiftLevel _nextGift => Array.Find(_data, gift => gift.lvl > Record?.xpLevel);

    /// <summary>The first gift that was reached and is not paid.</summary>
    public static MysteryGiftLevel DueGift =>
        Array.Find(_data, gift => gift.lvl > Record?.lastMysteryGiftLevel && gift.lvl <= Record.xpLevel);

    private static PersistedData? Record => DataPersister.Existing?._data;

    /// <summary>Begins to follow record, table and level, in an edition that has the gifts.</summary>
    public static void Init()
    {
        if (GameSettings.instance._isMoonbrook)
            return;
        Brain.instance._xp?._onLevelIncreased += OnLevelIncreased;
        DataPersister.instance.AddOnDataLoadedCallback(OnDataLoaded);
        TuningDataManager.instance?.AddOnGotTuningDataCallback(GotTuningData);
    }

    /// <summary>Reads the table; an entry that is not two whole numbers is passed over.</summary>
    public static void GotTuningData(TuningData tuning)
    {
        if (tuning._mysteryGift == null && GameSettings.instance._useMysteryGift)
            Logger.LogError("Tuning data for mystery gift not found.");
        List<MysteryGiftLevel> gifts = [];
        foreach (Match entry in Entry().Matches(tuning._mysteryGift ?? ""))
            if (int.TryParse(entry.Groups[1].Value, out var level)
                && long.TryParse(entry.Groups[2].Value, out var coins))
                gifts.Add(new(level, coins));
        _data = [.. gifts.OrderBy(gift => gift.lvl)];
        TellChange();
    }

    // Levels from before the gifts were there bring none.
    private static void OnDataLoaded(PersistedData record)
    {
        if (record.lastMysteryGiftLevel == 0 && GameSettings.instance._useMysteryGift)
            record.lastMysteryGiftLevel = record.xpLevel;
        TellChange();
    }

    private static void OnLevelIncreased(int level) => TellChange();

    private static void TellChange() => _onMysteryGiftChanged.Raise(_nextGift);

    [GeneratedRegex(@"(\w+)[,\s]+(\w+)")]
    private static partial Regex Entry();
}
