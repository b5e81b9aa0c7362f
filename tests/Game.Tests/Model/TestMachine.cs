using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>Sets up models from short theme texts and reads boards the way people write them.</summary>
internal static class TestMachine
{
    public const string Strips = """
        reel 1: { E,N,T,J,Q,K,A,SG }
        reel 2: { E,N,T,J,Q,K,A,SG }
        reel 3: { E,N,T,J,Q,K,A,SG }
        reel 4: { E,N,T,J,Q,K,A,SG }
        reel 5: { E,N,T,J,Q,K,A,SG }

        """;

    public static SlotMachineThemeConfig Theme(string text, string pay = "lines", params int[] rows)
    {
        var layout = new ReelsConfig
        {
            _reels = [.. (rows.Length > 0 ? rows : [3, 3, 3, 3, 3]).Select(count => new ReelsConfig.Reel
            {
                _numSymbolsVisible = count,
                _extraSymbolsBot = 1,
            })],
        };
        layout.Init();
        return new()
        {
            _id = "test",
            __reelsConfig = layout,
            _tuningConfig = new TextAsset(text),
            _use1024Paylines = pay == "ways",
            _useIslandPays = pay == "islands",
        };
    }

    public static SlotMachineModel Load(string text, string pay = "lines", params int[] rows) =>
        new LoneMachine(Theme(text, pay, rows), withMechanics: false, seed: 1).Model;

    /// <summary>A board as in "Q,K,A Q,W,T ...": reels by blanks, rows from the top by commas.</summary>
    public static SymbolSpriteData[][] Board(string text)
    {
        var reels = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return Array.ConvertAll(reels, reel => Array.ConvertAll(reel.Split(','), Cell));

        static SymbolSpriteData Cell(string letters) =>
            new(SlotMachineSpinResolverModel.StringToSymbolValue(letters));
    }

    /// <summary>Runs something and gives the warnings and errors that it logged.</summary>
    public static List<string> Complaints(Action action)
    {
        var lines = new List<string>();
        void Listen(string line, string stack, LogType type)
        {
            if (type != LogType.Log)
                // Time and frame stand before the tab.
                lines.Add(line[(line.IndexOf('\t') + 1)..]);
        }
        Logger._handleLogCallback += Listen;
        try
        {
            action();
        }
        finally
        {
            Logger._handleLogCallback -= Listen;
        }
        return lines;
    }
}
