namespace Quillmarsh.Game;

public sealed partial class SlotMachine
{
    protected override void OnCreated() => instance = this;

    /// <summary>Starts a spin, or stops the running one quickly.</summary>
    public void SpinReels(bool alsoStopReels)
    {
    }

    /// <summary>A reel has come to rest.</summary>
    public void ReelHasStopped(int reelId)
    {
    }

    /// <summary>Clears what the last spin has left on the screen.</summary>
    public void ResetSymbolsAndPaylineForSpin()
    {
    }

    /// <summary>Sends what was counted so far.</summary>
    public void GoToBackground()
    {
    }

    /// <summary>Keeps the chosen bet for the next visit.</summary>
    public void SaveData()
    {
    }
}
