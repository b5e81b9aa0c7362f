using System.Diagnostics;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Quillmarsh.Engine.Raylib;

/// <summary>The game's window: draws the engine's world, feeds it what the player does, and keeps its time.</summary>
public sealed class GameWindow : IDisposable
{
    private const float LongestFrame = 1;
    private const int SecondsBetweenPictures = 3;

    private readonly RaylibGpu _gpu;
    private readonly PlayerInput _input = new();
    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private readonly float _aspect;
    private readonly string _title;
    private int _badge;
    private TimeSpan _frameBegan;
    private bool _isMinimized;
    private int _secondOfLastPicture;

    /// <summary>The picture keeps the shape of this first size, whatever becomes of the window.</summary>
    public GameWindow(string title, int width = 1366, int height = 768)
    {
        // Without an X server the library goes on, and takes the process down.
        if (OperatingSystem.IsLinux() && XServer.Connect() == 0)
            throw new NoWindowException("The window could not be opened: no X server answers at DISPLAY.");
        _title = title;
        _aspect = Stage.AspectFor(width, height);
        // Large blocks, such as pictures, go back to the system as soon as they are free.
        NativeHeap.ReturnBlocksFrom(kilobytes: 256);
        SetTraceLogLevel(TraceLogLevel.Warning);
        // Without AlwaysRunWindow the library waits for input while the window is minimised, and neither a badge nor a
        // signal to end is seen.
        SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow);
        InitWindow(width, height, title);
        if (!IsWindowReady())
            throw new NoWindowException("The window could not be opened. Is there a display with OpenGL 3.3?");
        SetExitKey(KeyboardKey.Null);
        SetWindowMinSize(640, 360);
        _gpu = new RaylibGpu();
        Attach();
    }

    /// <summary>True once the player or the game has asked to end.</summary>
    public bool IsClosing { get; private set; }

    /// <summary>How long the last frame kept the processor, without waiting for the graphics device.</summary>
    public TimeSpan WorkTime { get; private set; }

    /// <summary>
    /// Lets the engine draw into this window, after <see cref="World.Begin"/> has put everything back.
    /// </summary>
    public void Attach()
    {
        Stage.Gpu = _gpu;
        Stage.Aspect = _aspect;
        FollowSize();
    }

    /// <summary>When set, <see cref="Run"/> leaves a picture there every few seconds.</summary>
    public string? PictureFolder { get; set; }

    /// <summary>Runs the world until the window is closed.</summary>
    public void Run()
    {
        Time.Stepped = false;
        using var sound = SoundCard.Open();
        Mixer.Output = sound;
        while (!IsClosing)
        {
            PauseWhenMinimized();
            if (_isMinimized)
            {
                Thread.Sleep(50);
                Poll();
            }
            else
                Frame(picture: NextPicture());
            Attend(Device.Current.Notifications);
        }
        World.Quit();
        Mixer.Output = null;
    }

    /// <summary>
    /// Runs and shows one frame that covers the time since the last one, or the given seconds. Given a path, it also
    /// writes the picture there as a PNG file.
    /// </summary>
    public void Frame(float? seconds = null, string? picture = null)
    {
        var now = _clock.Elapsed;
        var passed = (float)(now - _frameBegan).TotalSeconds;
        _frameBegan = now;
        FollowSize();
        _input.Feed(_gpu.Area);
        BeginDrawing();
        var began = _clock.Elapsed;
        World.Step(seconds ?? Math.Min(passed, LongestFrame));
        WorkTime = _clock.Elapsed - began;
        if (picture != null)
            Screenshot.Save(picture, GetRenderWidth(), GetRenderHeight());
        EndDrawing();
        Collect();
        if (seconds == null)
            WaitForNextFrame();
    }

    /// <summary>Ends <see cref="Run"/> after the present frame.</summary>
    public void Close() => IsClosing = true;

    public void Dispose() => CloseWindow();

    /// <summary>Where to write a picture of the next frame; null unless one is due.</summary>
    private string? NextPicture()
    {
        var second = (int)_clock.Elapsed.TotalSeconds;
        if (PictureFolder == null || second < _secondOfLastPicture + SecondsBetweenPictures)
            return null;
        _secondOfLastPicture = second;
        return Path.Combine(PictureFolder, $"{second:000}.png");
    }

    private void Attend(Notifications notifications)
    {
        notifications.IsInFront = !_isMinimized && IsWindowFocused();
        if (notifications.TakeWindowCall())
        {
            if (_isMinimized)
                RestoreWindow();
            SetWindowFocused();
        }
        // The title is what every desktop's task bar shows of a minimised window.
        if (notifications.Badge != _badge)
            SetWindowTitle(notifications.Badge > 0 ? $"({notifications.Badge}) {_title}" : _title);
        _badge = notifications.Badge;
    }

    private void FollowSize()
    {
        _gpu.Area = Letterbox.Fit(GetRenderWidth(), GetRenderHeight(), _aspect);
        Stage.Resize(_gpu.Area.Width, _gpu.Area.Height);
    }

    /// <summary>A minimised game stands still; one that merely lost the focus plays on.</summary>
    private void PauseWhenMinimized()
    {
        if (IsWindowMinimized() == _isMinimized)
            return;
        _isMinimized = !_isMinimized;
        World.Pause(_isMinimized);
        _frameBegan = _clock.Elapsed;
    }

    private void WaitForNextFrame()
    {
        var end = _frameBegan + TimeSpan.FromSeconds(1.0 / Math.Clamp(Time.TargetRate, 5, 240));
        for (var left = end - _clock.Elapsed; left.TotalMilliseconds > 1; left = end - _clock.Elapsed)
        {
            // Looking often enough sees even the shortest click.
            Thread.Sleep(Math.Min((int)left.TotalMilliseconds, 5));
            Poll();
        }
    }

    private void Poll()
    {
        PollInputEvents();
        Collect();
    }

    // EndDrawing polls, too. Each poll forgets what the last one saw, even the request to close.
    private void Collect()
    {
        _input.Collect();
        IsClosing |= WindowShouldClose();
    }
}
