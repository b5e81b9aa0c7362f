namespace Quillmarsh.Game;

/// <summary>How the lobby glides, and how fast it may move for a click to count.</summary>
public class LobbyMovementSettings
{
    /// <summary>The share of its speed that a gliding lobby still has after a second.</summary>
    public float _normalDecelerationRate = 0.05f;

    /// <summary>The same share below the threshold: a slow lobby soon stands still.</summary>
    public float _decelerationRateWhenMovingSlow = 0.0001f;
    public float _thresholdSpeedForDecelerationRateChange = 80;
    public float _thresholdForHighSpeedClicks = 300;

    /// <summary>On wide screens, a drag that ends nearer than this to where it began is a click.</summary>
    public float _thresholdForLowSpeedClicks = 10;
}
