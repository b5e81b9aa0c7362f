using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// From the second free spin on, turns reels to their stack of wilds and holds them there. Their number only grows.
/// </summary>
public sealed class CustomStickyWildsFreeSpins : CustomMechanics
{
    /// <summary>The stop of the free strips that shows the stack.</summary>
    public int _forcedReelPos;

    /// <summary>The sets of reels to choose from; the first choice changes nothing.</summary>
    public Weights[] _weightsMap = [];

    /// <summary>The factor on the first choice's weight from the free spin <see cref="_noChangeSpin"/> on.</summary>
    public float _noChangeMod = 1;
    public int _noChangeSpin;

    private readonly List<Weights> _weightList = [];
    private int[] _lockedReels = [];
    private string _recordKey = "";
    private bool _triggered;

    private SymbolCollectionManagerModel _scmm => _model._symbolCollectionManagerModel;

    private GenericKeyValueCollection Record => _model._data.genericKeyValueCollection;

    /// <summary>A set of reels, counted from 0, and the draws that choose it.</summary>
    public sealed class Weights
    {
        public int weight;
        public int[] reels = [];

        private int min, max;

        public void Setup(int min, int max)
        {
            this.min = min;
            this.max = max;
        }

        public bool Contains(int n) => min <= n && n < max;
    }

    protected override void Init()
    {
        _recordKey = "sticky_reels_" + _model._themeConfig!._id;
        OpenAllChoices();
        // The next board locks what an earlier visit has left.
        if (_model._numFreeSpins > 0 && Record.TryGetValue(_recordKey, out var kept))
            _lockedReels = HelperMethods.ParseJson<int[]>(kept) ?? [];
        _model.OnBeforeFinalBoardGeneration += OnBeforeFinalBoardGeneration;
        _model.OnAfterFinalBoardGeneration += OnAfterFinalBoardGeneration;
    }

    public override void Unload()
    {
        _model.OnBeforeFinalBoardGeneration -= OnBeforeFinalBoardGeneration;
        _model.OnAfterFinalBoardGeneration -= OnAfterFinalBoardGeneration;
        Array.Clear(_scmm._lockedReels);
    }

    private void OnBeforeFinalBoardGeneration()
    {
        if (_model._IsFreeSpinningOrWonFreeSpins)
            return;
        Record.Remove(_recordKey);
        if (!_triggered)
            return;
        OpenAllChoices();
        Array.Clear(_scmm._lockedReels);
        ReelManagerView.instance.OrNull()?.UpdateReelLocks();
    }

    private void OnAfterFinalBoardGeneration()
    {
        // A board that is thrown away must not lock a reel for good.
        if (!_model._IsFreeSpinningOrWonFreeSpins || _model._freeSpinCnt <= 1 || !IsSeen || _weightList.Count == 0)
            return;
        _triggered = true;
        // A set that would free a reel can't be chosen any more.
        for (var i = _weightList.Count - 1; i > 0; i--)
            if (_lockedReels.Except(_weightList[i].reels).Any())
                _weightList.RemoveAt(i);
        var chosen = Choose().reels;
        if (chosen.Length > 0)
        {
            _lockedReels = chosen;
            Record.Set(_recordKey, HelperMethods.WriteJson(_lockedReels));
        }
        foreach (var reel in _lockedReels)
        {
            _scmm.SetReelPositionAndGenerateFinalBoardSymbols(reel, _forcedReelPos);
            _scmm._lockedReels[reel] = true;
        }
    }

    private void OpenAllChoices()
    {
        _triggered = false;
        _lockedReels = [];
        _weightList.Clear();
        _weightList.AddRange(_weightsMap);
    }

    private Weights Choose()
    {
        var maxWeight = 0;
        foreach (var choice in _weightList)
        {
            var weight = choice.weight;
            var changesNothing = choice == _weightList[0];
            if (changesNothing && _model._freeSpinCnt >= _noChangeSpin)
                weight = (int)MathF.Round(_noChangeMod * weight);
            choice.Setup(maxWeight, maxWeight + weight);
            maxWeight += weight;
        }
        // Not with the spin's own luck, which must stay as a search that tried this board has found it.
        var draw = Dice.Shared.Next(maxWeight);
        var index = _weightList.FindIndex(startIndex: 1, choice => choice.Contains(draw));
        if (index < 0)
            return _weightList[0];
        var chosen = _weightList[index];
        _weightList.RemoveAt(index);
        return chosen;
    }
}
