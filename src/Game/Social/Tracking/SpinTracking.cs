using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Sums up the paid spins at one bet, so that twenty of them make one event.</summary>
public partial class SpinTracking
{
    private const int SPINS_IN_A_SUM = 20;
    private const double LONGEST_PAUSE_REPORTED = 60;

    private float _betPerSpin;
    private int _betCnt;
    private double _betAmt;
    private int _winCnt;
    private double _winAmt;
    private double _xpAmt;
    private string? _forcedResult;
    private double _timeOfLastBetChange;

    // These outlast a sum: they belong to the tournament.
    private double _tournamentPoints;
    private string? _tourneyKey;
    private int _tourneyLength;

    /// <summary>Adds a paid spin; a spin that does not belong with those before it has them sent first.</summary>
    public void AddSpinResult(float betAmount, SpinResultSummary? summary)
    {
        if (summary == null)
            return;
        var tournament = summary._tournamentKey.IsEmpty() ? null : summary._tournamentKey;
        var forced = summary._forcedResult.IsEmpty() ? null : summary._forcedResult;
        if (_betPerSpin != betAmount)
            ChangeBet(betAmount);
        else if (tournament != _tourneyKey)
            SendAndReset("new tourney");
        else if (forced != null)
            SendAndReset(forced);
        if (tournament != _tourneyKey)
        {
            _tourneyKey = tournament;
            _tourneyLength = (int)(TournamentDataManager._data?.durationMinutes ?? 0);
            _tournamentPoints = 0;
        }

        Add(betAmount, summary);
        _forcedResult = forced;
        if (_betCnt >= SPINS_IN_A_SUM)
            SendAndReset("20 spins");
        AddWinFrequency(betAmount, summary._totalPayout);
        // A forced spin is a sum of its own.
        if (forced != null)
            SendAndReset(forced);
    }

    /// <summary>Reports free spins or a bonus game, after the spins that led to them.</summary>
    public void AddFeatureWin(TrackingEvent tEvent)
    {
        SendAndReset("got feature win");
        var bet = SlotMachineModel.Current?._lastBetAmount ?? 0;
        tEvent.bet = (ulong)bet;
        tEvent.txt_val = BetAmountManager.GetBetDescription(bet);
        Logger.LogDetail($"SpinTracking.AddFeatureWin: {tEvent.feature}: bet({bet:N0})"
            + $" winAmt({tEvent.coin_source:N0}) val1({tEvent.val:N0}) val2({tEvent.val2:N0})");
        TrackingEngine.UploadEvent(tEvent, sendToOurTrackingSystem: true);
    }

    /// <summary>Sends the sum, if there is one, and begins the next.</summary>
    public void SendAndReset(string why)
    {
        if (_betCnt > 0)
            Send(why);
        Reset();
    }

    /// <summary>Forgets the sum without a word.</summary>
    public void Reset()
    {
        _betPerSpin = 0;
        _betCnt = 0;
        _betAmt = 0;
        _winCnt = 0;
        _winAmt = 0;
        _xpAmt = 0;
        _forcedResult = null;
    }

    private void ChangeBet(float bet)
    {
        var previous = _betPerSpin;
        // 0 when the last sum has just been sent, and this spin only begins the next.
        if (previous == 0)
            _timeOfLastBetChange = Time.Now;
        else
            SendAndReset($"changed bet: {previous:N0} -> {bet:N0}");
        var seconds = (float)Math.Min(LONGEST_PAUSE_REPORTED, Time.Now - _timeOfLastBetChange);
        _timeOfLastBetChange = Time.Now;
        TrackingEngine.UploadEvent(new(TrackingEventCategory.play, TrackingEventType.change_bet)
        {
            bet = (ulong)bet,
            val = previous,
            secs = seconds,
        }, sendToOurTrackingSystem: true);
    }

    private void Add(float bet, SpinResultSummary summary)
    {
        _betPerSpin = bet;
        _betCnt++;
        _betAmt += bet;
        if (summary._totalPayout > 0 || summary._freeSpins > 0 || summary._minigamePlays > 0)
            _winCnt++;
        _winAmt += summary._totalPayout;
        _xpAmt += summary._totalXp;
        _tournamentPoints += summary._tournamentPoints;
    }

    private void Send(string why)
    {
        Logger.LogDetail($"SpinTracking.SendAndReset: {why}: betPerSpin({_betPerSpin:N0}) betCnt({_betCnt}) "
            + $"betAmt({_betAmt:N0}) winCnt({_winCnt}) winAmt({_winAmt:N0}) xpAmt({_xpAmt:N0}) "
            + $"tourney({_tourneyKey}) gems({_tournamentPoints:N0}) forced({_forcedResult})");
        TrackingEngine.UploadEvent(new(TrackingEventCategory.play, TrackingEventType.spin)
        {
            bet = (ulong)_betPerSpin,
            spins = (ulong)_betCnt,
            wins = (ulong)_winCnt,
            coin_source = (ulong)_winAmt,
            coin_sink = (ulong)_betAmt,
            exp_source = (ulong)_xpAmt,
            tournament_gems_source = (ulong)_tournamentPoints,
            tournament = TournamentDataManager.GetTournamentTypeForKey(_tourneyKey),
            tournament_length = _tourneyKey == null ? 0 : _tourneyLength,
            tournament_key = _tourneyKey,
            is_forced = _forcedResult,
            txt_val = BetAmountManager.GetBetDescription(_betPerSpin),
        }, sendToOurTrackingSystem: true);
    }
}
