using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class Brain
{
    private const int BEST_SPEED_SCORE = 10;
    private const int SMALL_SCREEN = 400;
    private const int DENSE_SCREEN = 240;

    /// <summary>A device that starts slowly or has a tiny screen gets the plain art and fewer flying things.</summary>
    public static bool _slowDevice;

    /// <summary>The most pixels that drawings have for a unit, for pictures made while the game runs.</summary>
    public int _scaleFactor { get; private set; } = 2;

    /// <summary>2 where drawings have one pixel for a unit, else 1.</summary>
    public float _normalizeFactor => 2f / _scaleFactor;

    /// <summary>The device's speed from 0 to 10, by how long the start has taken so far.</summary>
    public static int GetDeviceSpeedScore() => Time.Real switch { >= 10 => 0, >= 5 => 5, _ => BEST_SPEED_SCORE };

    /// <summary>A slow device with pixels so small that hardly anybody misses three of four.</summary>
    public static bool IsHalfRenderSizeDevice() =>
        GetDeviceSpeedScore() < BEST_SPEED_SCORE && Device.Current.DotsPerInch >= DENSE_SCREEN;

    /// <summary>Decides whether the device counts as slow, and with that how finely the game draws.</summary>
    internal void JudgeSpeed()
    {
        Stage.DrawsAtHalfSize = IsHalfRenderSizeDevice() && GameSettings.instance.OrNull()?._isMoonbrook != true;
        if (Stage.DrawsAtHalfSize)
            Logger.Log("IsHalfRenderSizeDevice: true! "
                + $"setting screen to half size of: {Stage.Size.X} x {Stage.Size.Y}. time:{Time.Real:N2}");
        var score = GetDeviceSpeedScore();
        _slowDevice = score < BEST_SPEED_SCORE || Math.Min(Stage.Size.X, Stage.Size.Y) <= SMALL_SCREEN;
        _scaleFactor = _slowDevice ? 1 : 2;
        Stage.AllowsFineArt = !_slowDevice;
        Logger.Log($"Speed Score is: {score}, slowDevice: {_slowDevice}, realTimeSinceStartUp: {Time.Real:N2}");
    }
}
