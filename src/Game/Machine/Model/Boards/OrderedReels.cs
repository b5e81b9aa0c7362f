namespace Quillmarsh.Game;

/// <summary>One set of reel strips, with the weights of its stops and where each reel is while it turns.</summary>
public sealed partial class OrderedReels
{
    /// <summary>A bag holds a ticket for each unit of weight; heavier strips keep only the proportions.</summary>
    private const double MOST_TICKETS = 1_000_000;

    private readonly SlotMachineModel _slotMachine;

    public readonly string _reelName;
    public readonly List<SymbolValue>[] _symbols = NewLists<SymbolValue>();
    public readonly List<int>[] _weights = NewLists<int>();

    /// <summary>Each cell's place in a tall symbol, 0 for the lowest; -1 for a symbol of one cell.</summary>
    public readonly List<int>[] _tallPositions = NewLists<int>();

    /// <summary>Where heights vary: how tall a symbol is, at its lowest cell only.</summary>
    public readonly List<int>[] _tallHeights = NewLists<int>();

    /// <summary>Where on its strip each reel is; the first values last until the strips are loaded.</summary>
    public readonly List<int> _spinningPositions = [0, 1, 2, 3, 4];
    public readonly ShuffleBag<int>?[] _weightsShuffleBags = new ShuffleBag<int>?[SlotMachineModel.MAX_REELS];

    /// <summary>Some reel of the set draws its stops by weight.</summary>
    public bool _useWeights;

    public OrderedReels(SlotMachineModel slotMachine, string reelName)
    {
        _slotMachine = slotMachine;
        _reelName = reelName;
    }

    /// <summary>Takes over a reel's strip with the weight of each stop; no weights mean equal ones.</summary>
    public void SetSymbols(int reelId, List<SymbolValue> data, int tallSymbolHeight, List<int> weights,
        List<SymbolValue> ignoredSymbols)
    {
        _symbols[reelId] = data;
        _weights[reelId] = weights;
        _weightsShuffleBags[reelId] = null;
        if (weights.Exists(weight => weight != 1))
        {
            var bag = new ShuffleBag<int>(() => _slotMachine.SecureRnd);
            double share = Math.Min(1, MOST_TICKETS / Math.Max(1, weights.Sum(weight => (double)weight)));
            for (int i = 0; i < weights.Count && i < data.Count; i++)
                bag.Add(i, (int)Math.Ceiling(weights[i] * share));
            if (bag.Count > 0)
                _weightsShuffleBags[reelId] = bag;
        }
        _useWeights = Array.Exists(_weightsShuffleBags, bag => bag != null);
        SetupInitialTallPositions(reelId, tallSymbolHeight, ignoredSymbols);
    }

    public int SymbolsCount(int reelId) => _symbols[reelId].Count;

    /// <summary>Draws where the reel stops.</summary>
    public int DrawPosition(int reelId) =>
        _weightsShuffleBags[reelId]?.Next() ?? _slotMachine.SecureRnd.Range(0, _symbols[reelId].Count);

    public void SetPosition(int reelId, int newPos) =>
        _spinningPositions[reelId] = Wrap(newPos, _symbols[reelId].Count);

    /// <summary>On strips where blanks alternate with symbols: would this jump set two blanks side by side?</summary>
    public bool WouldPutBlankSymbolsTogether(int reelId, int newPos)
    {
        bool sameParity = ((_spinningPositions[reelId] ^ newPos) & 1) == 0;
        bool hasOddLength = _symbols[reelId].Count % 2 == 1;
        // An even jump keeps blanks apart. For a strip of odd length, which can't alternate all the way round, the
        // answer is the opposite.
        return sameParity == hasOddLength;
    }

    /// <summary>Moves the reel one step and tells which symbol comes into sight.</summary>
    public SymbolData Advance(int reelId, SlotMachineModel slotMachineModel, bool backwards)
    {
        int length = _symbols[reelId].Count;
        int position = Wrap(_spinningPositions[reelId] + (backwards ? 1 : -1), length);
        _spinningPositions[reelId] = position;
        if (backwards)
            position = Wrap(position + slotMachineModel._reelsConfig!._reels[reelId]._NumTotalSymbols - 1, length);
        return DataAt(reelId, position);
    }

    public void AdvanceNumeric(int reelId, int diff) => SetPosition(reelId, _spinningPositions[reelId] + diff);

    /// <summary>
    /// The cells of a stretch of strip from the lowest on screen upwards, which is the highest position first;
    /// <paramref name="eb"/> is made the one just below them.
    /// </summary>
    public List<SymbolSpriteData> GetSymbolsAtPosition(int index, int reelId, int num, ref SymbolSpriteData eb)
    {
        var cells = new List<SymbolSpriteData>(num);
        for (int i = num - 1; i >= 0; i--)
            cells.Add(CellAt(reelId, index + i));
        var below = DataAt(reelId, Wrap(index + num, _symbols[reelId].Count));
        eb._symbolValue = below._value;
        eb.PlaceOnStrip(below);
        return cells;
    }

    /// <summary>What the strip holds at a position from 0 to its length.</summary>
    public SymbolData DataAt(int reelId, int position) =>
        new(_symbols[reelId][position], _tallPositions[reelId][position], _tallHeights[reelId][position], position);

    /// <summary>Brings a position into the strip, from either side.</summary>
    public static int Wrap(int position, int length)
    {
        if (length <= 0)
            return 0;
        position %= length;
        return position < 0 ? position + length : position;
    }

    private SymbolSpriteData CellAt(int reelId, int position)
    {
        var data = DataAt(reelId, Wrap(position, _symbols[reelId].Count));
        var cell = new SymbolSpriteData(data._value);
        cell.PlaceOnStrip(data);
        return cell;
    }

    private static List<T>[] NewLists<T>() => [[], [], [], [], []];

    /// <summary>One step of a strip.</summary>
    public readonly record struct SymbolData(
        SymbolValue _value, int _tallPosition, int _tallHeight, int _reelStripPosition);
}
