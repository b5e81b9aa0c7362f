using System.CommandLine;
using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;
using Quillmarsh.Game;

namespace Quillmarsh.Desktop;

/// <summary>
/// Opens one template, or one drawing, alone in the window; with --png it writes a picture of it and ends.
/// </summary>
internal sealed class ShowCommand : Command
{
    private const float Step = 1 / 60f;

    private readonly Argument<string> _name = new("TEMPLATE") { Description = "The template or drawing, by name" };

    private readonly Option<FileInfo> _png = new("--png")
    {
        HelpName = "FILE",
        Description = "Writes a picture and ends",
    };

    private readonly Option<WindowSize> _size = WindowSize.Option("--size", "Opens a window of this size");

    private readonly Option<float> _time = new("--time")
    {
        HelpName = "SECONDS",
        Description = "Takes the picture after so much time",
        DefaultValueFactory = _ => 0.5f,
    };

    public ShowCommand() : base("show", "Shows one template or drawing alone")
    {
        Add(_name);
        Add(_png);
        Add(_size);
        Add(_time);
        SetAction(Run);
    }

    private int Run(ParseResult chosen)
    {
        QuillmarshGame.Begin();
        LogToTerminal();
        var name = chosen.GetValue(_name)!;
        var (width, height) = chosen.GetValue(_size);
        using var window = new GameWindow(name, width, height);
        Stage.Background = new Color(0x1B / 255f, 0x24 / 255f, 0x52 / 255f);
        Spawn(name);
        var picture = chosen.GetValue(_png)?.FullName;
        if (Assets.Errors.Count == 0)
            Play(window, picture, chosen.GetValue(_time));
        foreach (var error in Assets.Errors)
            Console.Error.WriteLine(error);
        if (Assets.Errors.Count > 0)
            return 1;
        if (picture != null)
            Console.WriteLine($"wrote {picture}");
        return 0;
    }

    // Alone, a template lacks what the game around it gives: what it throws is told, and fails nothing.
    private static void LogToTerminal()
    {
        Logger.Close();
        Directory.Delete(Device.Current.DataFolder, recursive: true);
        // Many throw the same in every frame.
        HashSet<string> told = [];
        Log.Written += (level, message) =>
        {
            if (level == LogLevel.Exception && told.Add(message))
                Console.Error.WriteLine(message);
        };
    }

    private static void Play(GameWindow window, string? picture, float seconds)
    {
        if (picture == null)
        {
            window.Run();
            return;
        }
        for (var time = 0f; time < seconds; time += Step)
            window.Frame(Step);
        window.Frame(Step, picture);
    }

    private static void Spawn(string name)
    {
        // As large as the design screen, for templates that fill what they stand in.
        var screen = new Node("screen") { LocalPosition = new Vector3(512, 384, 0) };
        screen.AddBox().SizeDelta = new Vector2(1366, 768);
        if (Assets.TryLoad<Sprite>(name) is { } sprite)
            new Node(name, screen).Add<Picture>().Sprite = sprite;
        else
            Assets.Load<Template>(name)?.Spawn(screen);
    }
}
