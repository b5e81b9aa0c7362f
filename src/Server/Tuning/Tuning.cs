using System.Security.Cryptography;
using System.Text.RegularExpressions;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>The game's economy, read afresh for every answer, so that a changed text counts at once.</summary>
internal sealed partial class Tuning(
    string folder, Func<DateTime> utcNow, Func<int?> seed, Func<int, int> draw, Action<string>? log)
{
    /// <summary>The tuning record for one device, with a new seed for its spins.</summary>
    public TuningData For(string? deviceId)
    {
        var tuning = new TuningData { deviceId = deviceId, serverTime = utcNow() };
        TuningFiles.Fill(tuning, Path.Combine(folder, "tuning"), Skip);
        tuning.betAmounts = League.Write(TuningFiles.Rows(League.FileIn(folder), League.Read, log));
        tuning.rng = seed() ?? BitConverter.ToInt32(RandomNumberGenerator.GetBytes(4));
        return tuning;
    }

    /// <summary>How the piggy bank fills for a player of that level; null when there is none for him.</summary>
    public PiggyBankInfo? PiggyBank(int level)
    {
        var file = Path.Combine(folder, "piggy-bank", "levels.txt");
        var text = File.Exists(file) ? File.ReadAllText(file) : "";
        var banks = TuningText.ReadRecords<PiggyBankInfo>("piggy-bank/levels.txt", text, Skip);
        return banks.LastOrDefault(bank => int.TryParse(bank.Key, out var from) && from <= Math.Max(1, level)).Value;
    }

    /// <summary>Whether the shop has the product; the store's prefix does not matter.</summary>
    public bool Sells(string sku)
    {
        var bare = sku.StartsWith(DataVersion.GAME_ID + ".", StringComparison.Ordinal)
            ? sku[(DataVersion.GAME_ID.Length + 1)..]
            : sku;
        return (For(null).skus ?? "").Split('\n').Any(line => line.Split(',')[0].Trim() == bare);
    }

    /// <summary>Stops for games that let the server draw; a game folds each into the length of its reel.</summary>
    public PredefinedReelIndexes[] ReelStops() =>
        ThemeLine().Matches(For(null)._gameSettingsThemeData ?? "")
            .Select(theme => theme.Groups[1].Value)
            .Union(ReelDraws.Listed(folder, log))
            .Select(theme => ReelDraws.For(folder, theme, draw))
            .ToArray();

    private void Skip(string fault) => log?.Invoke("game server: skipped " + fault);

    // A machine's entry begins with its id, and its bets stand on the next line.
    [GeneratedRegex(@"^(\w+)[^\n:]*\nbetOverrides:", RegexOptions.Multiline)]
    private static partial Regex ThemeLine();
}
