namespace Quillmarsh.Game;

/// <summary>Chooses reels before the board is drawn, turns each to an expanding symbol and lets that expand.</summary>
public sealed class PreExpandingSymbols : CustomMechanics
{
    // Which reels, with reel 0 as the last bit, and how often in a thousand boards.
    private static readonly (int Mask, int Count)[] _masks =
    [
        (0b0000, 900),
        (0b1000, 31), (0b0100, 31), (0b0010, 31),
        (0b1100, 2), (0b1010, 2), (0b0110, 2),
        (0b1110, 1),
    ];

    /// <summary>
    /// The lowest stop of each reel that shows its expanding symbol; the next ones show it in other rows.
    /// </summary>
    public int[] _forcePositions = new int[4];

    private ShuffleBag<int> _weights = null!;

    // Each reel's chance to expand: 1 if it was chosen, else 0.
    private float[] _currentWeight = [];
    private ExpandingSymbols? _expandingSymbols;

    protected override void Init()
    {
        _weights = new ShuffleBag<int>(() => _model.SecureRnd);
        foreach (var (mask, count) in _masks)
            _weights.Add(mask, count);
        _expandingSymbols = _model.GetCustomMechanics<ExpandingSymbols>();
        _model._symbolCollectionManagerModel.OnBeforeBoardGeneration += OnBeforeBoardGeneration;
    }

    public override void Unload() =>
        _model._symbolCollectionManagerModel.OnBeforeBoardGeneration -= OnBeforeBoardGeneration;

    public static bool IsBitSet(int mask, int position) => (mask & (1 << position)) != 0;

    private void OnBeforeBoardGeneration(List<int>? positions, BoardGenerationPhase phase)
    {
        int mask = _weights.Next();
        var layout = _model._reelsConfig!;
        if (_currentWeight.Length != layout._NumReels)
            _currentWeight = new float[layout._NumReels];
        for (int reel = 0; reel < _currentWeight.Length; reel++)
            _currentWeight[reel] = IsBitSet(mask, reel) ? 1 : 0;
        if (_expandingSymbols != null)
        {
            _expandingSymbols._expandProbabilityPerReelNormal = _currentWeight;
            _expandingSymbols._expandProbabilityPerReelFreeSpins = _currentWeight;
        }
        if (phase != BoardGenerationPhase.Final || positions == null)
            return;
        for (int reel = 0; reel < _currentWeight.Length && reel < _forcePositions.Length; reel++)
            if (IsBitSet(mask, reel))
                positions[reel] = _forcePositions[reel]
                    + _model.SecureRnd.Range(0, layout._reels[reel]._numSymbolsVisible);
    }
}
