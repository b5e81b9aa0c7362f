namespace Quillmarsh.Game;

/// <summary>How the lobby glides, and how fast it may move for a click to count.</summary>
public class LobbyMovementSettings
{
    public float _normalDecelerationRate = 0.05f;
    public float _decelerationRateWhenMovingSlow = 0.0001f;
    public float _thresholdSpeedForDecelerationRateChange = 80;
    public float _thresholdForHighSpeedClicks = 300;
    public float _thresholdForLowSpeedClicks = 10;
}
