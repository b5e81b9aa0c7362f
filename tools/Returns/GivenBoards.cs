/*
 * Works out the wins of boards written in a text file and prints one line of JSON for each board.
 * Run builds a single machine model, ReadBoard turns a line into symbols per reel, and Describe
 * shapes the model's results for printing. A line that doesn't fit the layout goes to the error
 * stream and makes the exit status 1, but the lines after it are still read.
 */
using System.Text.Json;
using Quillmarsh.Game;

namespace Quillmarsh.Returns;

/// <summary>Resolves boards from a file by a theme's paytable.</summary>
internal static class GivenBoards
{
    public static int Run(SlotMachineThemeConfig theme, string path)
    {
        // the theme's own rules draw random numbers, which given boards must not depend on
        var model = new LoneMachine(theme, withMechanics: false, seed: 1).Model;
        int number = 0, status = 0;
        foreach (var line in File.ReadLines(path))
        {
            // Blank lines count too, so that the number in a message matches the file.
            number++;
            if (string.IsNullOrWhiteSpace(line))
                continue;
            if (ReadBoard(line, model._reelsConfig!) is { } board)
            {
                Console.WriteLine(Describe(model.GetSpinResults(board)));
            }
            else
            {
                Console.Error.WriteLine($"{path}, line {number}: not a board of this layout: {line}");
                status = 1;
            }
        }
        return status;
    }

    private static SymbolSpriteData[][]? ReadBoard(string line, ReelsConfig layout)
    {
        // A null separator splits at white space, and runs of it count as one: "SA,W,K  T,T,S"
        // gives two reels of three symbols.
        var reels = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        if (reels.Length != layout._NumReels)
            return null;
        var board = Array.ConvertAll(reels, reel => Array.ConvertAll(reel.Split(','), ReadSymbol));
        // Reels may differ in height, so each is held against its own place in the layout.
        for (int reel = 0; reel < board.Length; reel++)
        {
            if (board[reel].Length != layout._reels[reel]._numSymbolsVisible)
                return null;
        }
        return board;
    }

    private static SymbolSpriteData ReadSymbol(string letters) =>
        new(SlotMachineSpinResolverModel.StringToSymbolValue(letters));

    /// <summary>
    /// Paylines are printed counting from 1, which leaves 0 for wins that aren't on a line.
    /// </summary>
    private static string Describe(List<PaylineResult> wins) => JsonSerializer.Serialize(new
    {
        total = Tidy(wins.Sum(win => win._payOut)),
        wins = wins.Select(win => new
        {
            kind = WinNames.KindOf(win),
            symbol = WinNames.SymbolOf(win),
            count = win._count,
            line = WinNames.KindOf(win) == "line" ? win._paylineId + 1 : 0,
            ways = WinNames.KindOf(win) == "ways" ? win._accumulate : 0,
            payout = Tidy(win._payOut),
        }),
    });

    // without the last digits' noise, 0.35 reads as 0.35
    private static double Tidy(double payout) => Math.Round(payout, 10);
}
