/*
 * Defines the command line and hands out its parsed values as typed properties. Command gathers
 * the static argument and options into a root command, whose action wraps the parse result in an
 * Options and passes it to the given function. The same static objects serve as keys when a
 * property looks up its value, so a new option needs a field, a property and a place in Command's
 * list.
 */
using System.CommandLine;
using Quillmarsh.Game;

namespace Quillmarsh.Returns;

/// <summary>What the command line asks for.</summary>
internal sealed class Options(ParseResult chosen)
{
    private static readonly Argument<string> _theme = new("THEME")
    {
        Description = "A theme's id, or a file that describes a machine's reels and paytable",
    };

    private static readonly Option<int> _spins = Number("--spins", "Plays so many spins", usual: 1_000_000, least: 1);

    /// <summary>
    /// The least possible int as limit lets negative seeds through.
    /// </summary>
    private static readonly Option<int> _seed =
        Number("--seed", "Plays with other luck", usual: 1, least: int.MinValue);

    /// <summary>
    /// Only the lower limit is checked here; the upper one depends on the theme, so Playing.Run
    /// checks it once the machine is built.
    /// </summary>
    private static readonly Option<int> _choice = Number("--choice",
        "Plays only that one of the player's choices, counted from 1; 0 plays each in turn", usual: 0, least: 0);

    private static readonly Option<GameGeneration> _edition = new("--edition")
    {
        Description = "Plays with that edition's tournaments, and with its server's reel stops "
            + "if that server draws them",
        DefaultValueFactory = _ => Game.Edition.USUAL,
    };

    /// <summary>
    /// A path that doesn't exist is already an error in parsing, so GivenBoards gets a file that
    /// was there at that time.
    /// </summary>
    private static readonly Option<FileInfo> _boards = new Option<FileInfo>("--boards")
    {
        HelpName = "FILE",
        Description = "Prints the wins of given boards instead, one line of JSON each. A board is a line: "
            + "reels separated by blanks, their symbols from the top by commas (SA,W,K T,T,S ...)",
    }.AcceptExistingOnly();

    /// <summary>
    /// ThemeFinder uses this and the next option only when THEME is a file; for a theme's id they
    /// change nothing.
    /// </summary>
    private static readonly Option<ReelsConfig.ReelsConfiguration> _layout = new("--layout")
    {
        HelpName = "LAYOUT",
        Description = "The reel layout of a described machine, such as Config4x5",
    };

    /// <summary>
    /// Without a default of its own it falls back to the enum's zero value, so Lines has to stay
    /// first in PayWay.
    /// </summary>
    private static readonly Option<PayWay> _pay = new("--pay") { Description = "What pays on a described machine" };

    public string Theme => chosen.GetValue(_theme)!;

    public int Spins => chosen.GetValue(_spins);

    public int Seed => chosen.GetValue(_seed);

    public int Choice => chosen.GetValue(_choice);

    public GameGeneration Edition => chosen.GetValue(_edition);

    /// <summary>
    /// Null when the option is absent, which is how the program chooses between playing and
    /// resolving boards.
    /// </summary>
    public string? Boards => chosen.GetValue(_boards)?.FullName;

    public ReelsConfig.ReelsConfiguration Layout => chosen.GetValue(_layout);

    public PayWay Pay => chosen.GetValue(_pay);

    /// <summary>The program's command, which runs with the options that it was given.</summary>
    public static RootCommand Command(Func<Options, int> run)
    {
        var command = new RootCommand("Plays a theme and prints what it returns")
        {
            _theme, _spins, _seed, _choice, _edition, _boards, _layout, _pay,
        };
        // The number that run returns becomes the exit code of the program.
        command.SetAction(chosen => run(new Options(chosen)));
        return command;
    }

    private static Option<int> Number(string name, string description, int usual, int least)
    {
        var option = new Option<int>(name)
        {
            HelpName = "N",
            Description = description,
            DefaultValueFactory = _ => usual,
        };
        // Runs while parsing, so "--spins 0" ends with a message and nothing is played. Statistics
        // divides by the number of paid spins and relies on this.
        option.Validators.Add(given =>
        {
            if (given.GetValueOrDefault<int>() < least)
                given.AddError($"{name} must be at least {least}.");
        });
        return option;
    }
}

/// <summary>What symbols must form to pay.</summary>
internal enum PayWay { Lines, Ways, Islands }
