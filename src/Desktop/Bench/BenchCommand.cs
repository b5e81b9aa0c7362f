using System.Globalization;
using Quillmarsh.Engine.Raylib;
using Quillmarsh.Game;

namespace Quillmarsh.Desktop;

/// <summary>Measures the game and prints lines "name: value unit". Add a measurement to the list to have it run.</summary>
internal static class BenchCommand
{
    private static readonly Action<GameWindow>[] Measurements =
    [
        TypicalScreen.Measure,
        ManySprites.Measure,
        LibraryRatio.Measure,
    ];

    public static int Run()
    {
        QuillmarshGame.Begin();
        using var window = new GameWindow("Quillmarsh bench");
        foreach (var measure in Measurements)
        {
            QuillmarshGame.Begin();
            window.Attach();
            measure(window);
        }
        return 0;
    }

    /// <summary>Prints one result.</summary>
    public static void Report(string name, double value, string unit) =>
        Console.WriteLine($"{name}: {value.ToString("0.###", CultureInfo.InvariantCulture)} {unit}");
}
