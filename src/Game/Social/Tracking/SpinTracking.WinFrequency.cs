namespace Quillmarsh.Game;

// How long a player waits for wins of 5, 10, ... 40 times the bet.
public partial class SpinTracking
{
    private const int WIN_FREQ_MULTIPLIERS = 8;
    private const int WIN_FREQ_STEP = 5;

    // Spins since the last win of at least 5, 10, ... 40 bets.
    private readonly int[] _winFreqSpins = new int[WIN_FREQ_MULTIPLIERS];

    /// <summary>
    /// Counts any spin, and reports a win of five bets or more with the spins since the last one as large.
    /// </summary>
    public void AddWinFrequency(float betAmount, double winAmt)
    {
        for (var i = 0; i < _winFreqSpins.Length; i++)
            _winFreqSpins[i]++;
        var multiple = winAmt > 0 ? Math.Min(WIN_FREQ_MULTIPLIERS * WIN_FREQ_STEP, winAmt / betAmount) : 0;
        var steps = (int)(multiple / WIN_FREQ_STEP);
        if (steps == 0)
            return;
        var spins = _winFreqSpins[steps - 1];
        // A large win is also one of every smaller size.
        Array.Clear(_winFreqSpins, 0, steps);
        Logger.LogDetail($"SpinTracking.AddWinFrequency: winMultiple({multiple:N1} => {steps * WIN_FREQ_STEP})"
            + $" bet({betAmount:N0}) win({winAmt:N0}) spinsSinceLastWin({spins})");
        TrackingEngine.UploadEvent(new(TrackingEventCategory.play, TrackingEventType.win_freq)
        {
            win_multiple = (ulong)(steps * WIN_FREQ_STEP),
            win = (ulong)winAmt,
            bet = (ulong)betAmount,
            spins = (ulong)spins,
            txt_val = BetAmountManager.GetBetDescription(_betPerSpin),
        }, sendToOurTrackingSystem: true);
    }
}
