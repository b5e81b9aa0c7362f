using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class WildsMultiplier
{
    private const int CommonTable = -1;
    private const int HighestWeight = 10000;

    // Per key, its multipliers and their weights in the order of the text.
    private readonly Dictionary<int, List<(int Multiplier, int Weight)>> _weightsConfig = [];
    private readonly Dictionary<int, ShuffleBag<int>> _weightsBags = [];

    /// <summary>
    /// Reads lines such as 25:2-50 3-30,5-20: a key, then multipliers with their weights. The key is the number of free
    /// spins that the table is for, or <see cref="CommonTable"/>.
    /// </summary>
    private void ReadWeights(TextAsset? text)
    {
        _weightsConfig.Clear();
        _weightsBags.Clear();
        var reading = new DataText(text?.Text ?? "", text?.File ?? "");
        foreach (var (i, line) in reading.Text.Split('\n', StringSplitOptions.TrimEntries).Index())
        {
            var parts = line.Split(':', StringSplitOptions.RemoveEmptyEntries);
            if (line.StartsWith('#') || parts.Length != 2)
                continue;
            var weights = new List<(int, int)>();
            foreach (var entry in parts[1].Split([' ', ','], StringSplitOptions.RemoveEmptyEntries))
            {
                var numbers = entry.Split('-', StringSplitOptions.RemoveEmptyEntries);
                if (numbers.Length != 2)
                    continue;
                if (int.TryParse(numbers[0], out int multiplier) && int.TryParse(numbers[1], out int weight)
                    && weight is > 0 and <= HighestWeight)
                    weights.Add((multiplier, weight));
                else
                    reading.ComplainOfLine(i + 1, "Not a multiplier with its weight: " + entry);
            }
            bool isNewKey = int.TryParse(parts[0], out int key) && _weightsConfig.TryAdd(key, weights);
            if (!isNewKey)
                reading.ComplainOfLine(i + 1, "Not a new key of multipliers: " + line);
        }
    }

    // Every board starts with full bags.
    private void FillBags()
    {
        foreach (var (key, weights) in _weightsConfig)
        {
            if (!_weightsBags.TryGetValue(key, out var bag))
            {
                bag = new ShuffleBag<int>(() => _model.SecureRnd);
                _weightsBags[key] = bag;
            }
            bag.Clear();
            foreach (var (multiplier, weight) in weights)
                bag.Add(multiplier, weight);
        }
    }

    // The index becomes the drawn multiplier's place in its table, by which the view chooses a sound.
    private int GetMultiplier(int key, ref int index)
    {
        if (_multiplierLogic is MultiplierLogic.ConstantMultiplier or MultiplierLogic.ConstantMulitiplierNoWilds)
            return _constantMulitplier;
        int table = _multiplierLogic == MultiplierLogic.DependsOnNumberOfFreeSpins ? key : CommonTable;
        // Stays 1 where there is no table to have a place in.
        index = 1;
        if (!_weightsBags.TryGetValue(table, out var bag) || bag.Count == 0)
            return 1;
        int drawn = bag.Next();
        var weights = _weightsConfig[table];
        for (int i = 0; i < weights.Count; i++)
            if (weights[i].Multiplier == drawn)
            {
                index = i;
                break;
            }
        return drawn;
    }
}
