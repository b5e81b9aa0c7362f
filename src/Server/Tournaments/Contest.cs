using System.Globalization;

namespace Quillmarsh.Server;

/// <summary>One tournament of the schedule, played in rounds that follow each other without a pause.</summary>
internal sealed record Contest(
    string Themes, int Minutes, double MinBet, double PrizePool, double XpPool, int Level,
    float Ante, float GemsOnReels, float BigWinPoints, bool IsJackpot, string Name)
{
    public string Theme => Themes.Split('-')[0];

    /// <summary>Reads a line of the schedule.</summary>
    public static Contest Read(string line)
    {
        var part = line.Split(',', StringSplitOptions.TrimEntries);
        if (part.Length != 11)
            throw new InvalidDataException("tournaments.txt: eleven columns expected: " + line);
        return new Contest(part[0], (int)Number(1), Number(2), Number(3), Number(4), (int)Number(5),
            (float)Number(6), (float)Number(7), (float)Number(8), part[9] == "yes", part[10]);

        double Number(int column) => double.Parse(part[column], CultureInfo.InvariantCulture);
    }
}
