using System.Diagnostics;
using System.Globalization;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class ReelSpinResultsWriter
{
    private List<string> _resultsList = [];
    private List<ReelSpinResults> _results = [];
    private int _resultsIterator;

    /// <summary>Where the simulated spins of the present machine lie: a JSON array of lines.</summary>
    public static string GetFilename() =>
        Path.Combine(Device.Current.DataFolder, "SimulatorSpins", SlotMachine.instance?._themeId + ".txt");

    /// <summary>The simulated spin whose turn it is; null behind the last.</summary>
    public ReelSpinResults? GetCurrentResult() => _results.ElementAtOrDefault(_resultsIterator);

    /// <summary>The file's line for the simulated spin whose turn it is; null behind the last.</summary>
    public string? GetStringResult() => _resultsList.ElementAtOrDefault(_resultsIterator);

    /// <summary>Moves on to the next simulated spin.</summary>
    public void IncrementResult() => _resultsIterator++;

    /// <summary>Reads the file, unless that has been done.</summary>
    public void ReadInfo()
    {
        if (_results.Count > 0)
            return;
        var watch = Stopwatch.StartNew();
        if (SaveFiles.LoadFromFile<List<string?>>(GetFilename(), out var error) is { } lines)
            _resultsList = [.. lines.OfType<string>()];
        else
            Logger.LogError(error);
        // No error, but as one it stands out in the log.
        Logger.LogError($"Read reel spin results in {watch.Elapsed.TotalSeconds:N3} seconds. "
            + $"First: {_resultsList.FirstOrDefault()} Last: {_resultsList.LastOrDefault()} "
            + $"Lines: {_resultsList.Count}");
        _results = _resultsList.ConvertAll(line => new ReelSpinResults(line));
        Logger.Log($"Parsed reel spin results in {watch.Elapsed.TotalSeconds:N3} seconds.");
    }

    /// <summary>One simulated spin: names of sequences, flags, plays won, win ratio and that of its feature.</summary>
    public sealed class ReelSpinResults
    {
        public readonly double _winRatio;
        public readonly double _freeSpinWinRatio;
        public readonly double _bonusWinRatio;
        public readonly double _freeSpins;
        public readonly double _miniGamePlays;
        public readonly bool _scatterAnticipate;
        public readonly bool _bonusAnticipate;

        /// <summary>All words of the line; null when it is too short to be a spin.</summary>
        public readonly string[]? _spinList;

        public ReelSpinResults(string line)
        {
            var words = line.Split(' ');
            _winRatio = Number(^2);
            if (words.Length < 4)
                return;
            var flags = words[^4];
            _spinList = words;
            _scatterAnticipate = flags.Contains("SA");
            _bonusAnticipate = flags.Contains("BA");
            if (_scatterAnticipate)
            {
                _freeSpins = Number(^3);
                _freeSpinWinRatio = Number(^1);
            }
            if (_bonusAnticipate)
            {
                _miniGamePlays = Number(^3);
                _bonusWinRatio = Number(^1);
            }

            double Number(Index place)
            {
                var word = words.ElementAtOrDefault(place);
                return double.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : 0;
            }
        }

        public double _totalWinRatio => _winRatio + _freeSpinWinRatio + _bonusWinRatio;

        /// <summary>Whether the spin qualified for that sequence.</summary>
        public bool ContainsSequence(ReelSpinSequence sequence)
        {
            var name = sequence._useStatsName ? sequence._statsName : sequence.Name;
            // Behind the names stand the flags, which no sequence is called, and three numbers.
            return _spinList?[..^3].Contains(name) == true;
        }

        /// <summary>Whether the line has that word.</summary>
        public bool ContainsSequence(string name) => _spinList?.Contains(name) == true;
    }
}
