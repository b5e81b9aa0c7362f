using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;
using Quillmarsh.Game;

namespace Quillmarsh.Desktop;

/// <summary>Opens one template, or one drawing, alone in the window; with --png it writes a picture of it and ends.</summary>
internal static class ShowCommand
{
    private const float Step = 1 / 60f;

    public static int Run(Options options)
    {
        if (options.Names is not [var name])
        {
            Console.Error.WriteLine("usage: ./show TEMPLATE [--png FILE] [--size WIDTHxHEIGHT] [--time SECONDS]");
            return 2;
        }
        QuillmarshGame.Begin();
        var (width, height) = options.Size("size");
        using var window = new GameWindow(name, width, height);
        Stage.Background = new Color(0x1B / 255f, 0x24 / 255f, 0x52 / 255f);
        Spawn(name);
        if (options.Text("png") is { } picture)
        {
            for (var time = 0f; time < options.Number("time", 0.5f); time += Step)
                window.Frame(Step);
            window.Frame(Step, picture);
            Console.WriteLine($"wrote {picture}");
        }
        else
            window.Run();
        return Assets.Errors.Count == 0 ? 0 : 1;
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
