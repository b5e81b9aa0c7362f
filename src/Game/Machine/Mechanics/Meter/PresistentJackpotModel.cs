namespace Quillmarsh.Game;

/// <summary>The meters of all themes that have one, as the player's record keeps them.</summary>
public static class PresistentJackpotModel
{
    public const int GOAL = 30;
    private const double SHARE_OF_BET = 0.1;

    /// <summary>The theme whose meter is counted.</summary>
    public static string _currentTheme = "";

    private static Dictionary<string, Data> _cachedData = [];
    private static PersistedData? _pd;

    /// <summary>One theme's meter. The members' names and order are its stored form.</summary>
    public sealed class Data
    {
        public int _triggerCount;
        public int _maxTriggerCount = GOAL;
        public double _jackpotValue;

        /// <summary>These three keep what the jackpot before had come to; the game only stores them.</summary>
        public double _prevJackpotValue;
        public int _prevNumSpins;
        public double _prevTotalAmount;

        /// <summary>The bets since the jackpot was last won; their mean sets where the next one begins.</summary>
        public double _totalAmount;
        public int _numSpins;
    }

    /// <summary>The current theme's meter, a new one at first.</summary>
    public static Data GetJackpotData()
    {
        if (!_cachedData.TryGetValue(_currentTheme, out var data))
        {
            data = new Data();
            _cachedData[_currentTheme] = data;
        }
        return data;
    }

    /// <summary>Adds steps, and answers how full the meter is then.</summary>
    public static float TrackTrigger(int increment)
    {
        if (Current() is not { } data)
            return 0;
        data._triggerCount += increment;
        return data._triggerCount / (float)data._maxTriggerCount;
    }

    /// <summary>Counts a paid spin, a part of whose bet goes into the jackpot.</summary>
    public static void TrackSpin(double betAmount)
    {
        if (Current() is not { } data)
            return;
        data._totalAmount += betAmount;
        data._numSpins++;
        data._jackpotValue += betAmount * SHARE_OF_BET;
    }

    /// <summary>Writes the meters into the record; its next save carries them.</summary>
    public static void Flush()
    {
        foreach (var (theme, data) in _cachedData)
            _pd?.persistentJackpot[theme] = HelperMethods.WriteJson(data);
    }

    /// <summary>Takes the meters of a record in place of all that were known.</summary>
    public static void OnPersistedDataLoaded(PersistedData record)
    {
        _pd = record;
        record.persistentJackpot ??= [];
        _cachedData = record.persistentJackpot.ToDictionary(entry => entry.Key, entry => Read(entry.Value));
    }

    // One that can't be read, or would never fill, begins anew.
    private static Data Read(string text)
    {
        var data = HelperMethods.ParseJson<Data>(text);
        return data?._maxTriggerCount > 0 ? data : new Data();
    }

    private static Data? Current()
    {
        if (_currentTheme == "")
            Logger.LogError("Current theme not set");
        return _cachedData.GetValueOrDefault(_currentTheme);
    }
}
