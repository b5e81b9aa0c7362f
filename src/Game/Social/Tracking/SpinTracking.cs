namespace Quillmarsh.Game;

/// <summary>Sums up what is reported of the spins on one machine.</summary>
public partial class SpinTracking
{
    public void AddSpinResult(float betAmount, SpinResultSummary summary) { }
    public void AddWinFrequency(float betAmount, double winAmt) { }
    public void AddFeatureWin(TrackingEvent tEvent) { }
    public void SendAndReset(string why) { }
    public void Reset() { }
}
