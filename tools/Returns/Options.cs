using Quillmarsh.Game;

namespace Quillmarsh.Returns;

/// <summary>What the command line asks for.</summary>
internal sealed class Options
{
    public const string Usage = """
        ./returns THEME [--spins N] [--seed S]     plays a theme and prints what it returns
                        [--choice N]               with only that one of the player's choices, counted from 1
                        [--edition NAME]           with that edition's tournaments, and its server's reel stops (vendrick)
        ./returns THEME --boards FILE              prints the wins of given boards, one line of JSON each

        THEME is a theme's id, or a reels-and-paytable text. A text also takes
          --layout Config3x5                       the reel layout
          --pay lines|ways|islands                 the way of paying
        A board is a line of FILE: reels separated by blanks, their symbols from the top by commas (SA,W,K T,T,S ...).
        """;

    private static readonly string[] _ways = ["lines", "ways", "islands"];

    public string Theme { get; private set; } = "";

    public int Spins { get; private set; } = 1_000_000;

    public int Seed { get; private set; } = 1;

    /// <summary>Counted from 1; 0 plays each in turn.</summary>
    public int Choice { get; private set; }

    public GameGeneration Edition { get; private set; } = Game.Edition.USUAL;

    public string? Boards { get; private set; }

    public ReelsConfig.ReelsConfiguration Layout { get; private set; }

    public string Pay { get; private set; } = _ways[0];

    /// <summary>Null, and the reason, when the arguments make no sense.</summary>
    public static Options? Read(string[] args, out string problem)
    {
        var options = new Options();
        problem = "";
        for (int i = 0; i < args.Length && problem == ""; i++)
        {
            if (!args[i].StartsWith("--", StringComparison.Ordinal))
                problem = options.Theme == "" ? "" : $"one theme is enough: {args[i]}";
            else if (i + 1 == args.Length)
                problem = $"{args[i]} needs a value";
            if (problem != "")
                break;
            if (args[i].StartsWith("--", StringComparison.Ordinal))
                problem = options.Take(args[i], args[++i]) ? "" : $"{args[i - 1]} can't be {args[i]}";
            else
                options.Theme = args[i];
        }
        if (problem == "" && options.Theme == "")
            problem = "which theme?";
        return problem == "" ? options : null;
    }

    private bool Take(string name, string value)
    {
        switch (name)
        {
            case "--spins" when int.TryParse(value, out int spins) && spins > 0:
                Spins = spins;
                return true;
            case "--seed" when int.TryParse(value, out int seed):
                Seed = seed;
                return true;
            case "--choice" when int.TryParse(value, out int choice) && choice > 0:
                Choice = choice;
                return true;
            case "--edition" when Game.Edition.Named(value) is { } edition:
                Edition = edition;
                return true;
            case "--boards":
                Boards = value;
                return true;
            case "--layout" when Enum.TryParse(value, ignoreCase: true, out ReelsConfig.ReelsConfiguration layout) && Enum.IsDefined(layout):
                Layout = layout;
                return true;
            case "--pay" when _ways.Contains(value):
                Pay = value;
                return true;
            default:
                return false;
        }
    }
}
