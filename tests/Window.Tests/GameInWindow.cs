using System.Diagnostics;
using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;
using Quillmarsh.Game.Tests;

namespace Quillmarsh.Window.Tests;

/// <summary>
/// The whole game in a real window, worked by the display's own mouse and keyboard. Make and use it on one thread.
/// </summary>
public sealed class GameInWindow : PlayedGame
{
    /// <summary>The trait of tests that ./test plays a second time, at 4:3.</summary>
    public const string SHAPES = "Shapes";

    private const string TITLE = "Quillmarsh under test";

    // X counts the wheel's turns as clicks of these buttons.
    private const int WHEEL_UP = 4;
    private const int WHEEL_DOWN = 5;

    private readonly GameWindow _window;
    private readonly string _id;
    private readonly string _size;
    private bool _isMouseDown;
    private int _framesToDraw;

    /// <summary>
    /// Opens a window of a size such as 1024x768: without one that of the variable WINDOW, or the design's.
    /// </summary>
    public GameInWindow(string? size = null)
    {
        _size = size ?? Environment.GetEnvironmentVariable("WINDOW") ?? "";
        var sides = _size.Split('x');
        _window = sides.Length == 2
            ? new GameWindow(TITLE, int.Parse(sides[0]), int.Parse(sides[1]))
            : new GameWindow(TITLE);
        _id = Send($"search --sync --pid {Environment.ProcessId} --onlyvisible --name Quillmarsh").Trim();
        Send($"windowfocus --sync {_id}");
    }

    /// <summary>
    /// True draws only pictures and the frames that take input, since a software renderer takes most of the time.
    /// </summary>
    public bool DrawsOnlyPictures { get; init; }

    /// <summary>
    /// True moves the display's own mouse. False feeds the pointer to the game, which needs no drawn frames.
    /// </summary>
    public bool MovesRealMouse { get; init; } = true;

    /// <summary>Leaves the next frame in artifacts/pictures, those of another size in a folder of that name.</summary>
    public void Picture(string name)
    {
        var folder = Directory.CreateDirectory(Path.Combine(GameContent.Find(), "..", "pictures", _size));
        Draw(Path.Combine(folder.FullName, name + ".png"));
    }

    /// <summary>Gives the window another size, as a player does by its corner.</summary>
    public void Resize(int width, int height)
    {
        Deliver($"windowsize --sync {_id} {width} {height}");
        Wait(3 * FRAME);
    }

    public override void Dispose()
    {
        base.Dispose();
        if (_isMouseDown) Send("mouseup 1");
        _window.Dispose();
    }

    protected override void OnLaunch()
    {
        _window.Attach();
        if (DrawsOnlyPictures) Stage.Gpu = new NoGpu();
    }

    protected override void Step()
    {
        if (DrawsOnlyPictures && _framesToDraw == 0)
        {
            base.Step();
            return;
        }
        if (_framesToDraw > 0) _framesToDraw--;
        Draw();
    }

    private void Draw(string? picture = null)
    {
        _window.Attach();
        _window.Frame(FRAME, picture);
        // What the test loads before the next frame would otherwise wait for the renderer.
        if (DrawsOnlyPictures) Stage.Gpu = new NoGpu();
    }

    protected override void SendPointer(Vector2 pixel, bool down)
    {
        if (!MovesRealMouse)
        {
            base.SendPointer(pixel, down);
            return;
        }
        var button = "";
        if (down != _isMouseDown)
            button = down ? " mousedown 1" : " mouseup 1";
        _isMouseDown = down;
        Deliver($"mousemove --window {_id} {(int)pixel.X} {(int)pixel.Y}{button}");
    }

    protected override void SendWheel(int steps) =>
        Deliver($"click --repeat {Math.Abs(steps)} --delay 0 {(steps > 0 ? WHEEL_UP : WHEEL_DOWN)}");

    protected override void SendKey(Key key, bool down)
    {
        var name = key switch
        {
            Key.Space => "space",
            Key.Enter => "Return",
            Key.Backspace => "BackSpace",
            _ => key.ToString(),
        };
        Deliver(down ? $"keydown {name}" : $"keyup {name}");
    }

    protected override void SendText(string text) => Deliver($"type \"{text}\"");

    // The window looks for events at the end of a frame and tells the game in the next.
    private void Deliver(string command)
    {
        Send(command);
        _framesToDraw = 3;
        Wait();
    }

    internal static string Send(string command)
    {
        using var tool = Process.Start(new ProcessStartInfo("xdotool", command) { RedirectStandardOutput = true })!;
        var answer = tool.StandardOutput.ReadToEnd();
        tool.WaitForExit();
        Assert.Equal(0, tool.ExitCode);
        return answer;
    }
}
