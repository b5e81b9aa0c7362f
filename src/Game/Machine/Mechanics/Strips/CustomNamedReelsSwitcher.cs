using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Plays free spins on the named strips that the player has picked, and as many as go with them.</summary>
public sealed class CustomNamedReelsSwitcher : CustomMechanics
{
    private const string OPTION_KEY_PREFIX = "named_reels_option_";

    /// <summary>What can be picked; free spins that nobody has picked for are played on the first strips.</summary>
    public List<NamedReels> _optionToReels = [];

    private string _optionKey = "";

    public bool _useSpecialReels { get; private set; }

    public string _specialReelsName { get; private set; } = "";

    public override string[] Choices => [.. _optionToReels.Select(entry => entry._option)];

    /// <summary>One thing to pick.</summary>
    public sealed class NamedReels
    {
        public string _option = "";
        public string _reelsName = "";
        public int _freeSpinsCount;
    }

    /// <summary>Starts the free spins of an option. The record keeps it for as long as they last.</summary>
    public void SetOption(string option)
    {
        var entry = Find(option);
        Use(entry);
        if (!_useSpecialReels)
        {
            Logger.LogError("Bad option value : " + option);
            return;
        }
        _model._data.genericKeyValueCollection.Set(_optionKey, option);
        _model.SetFreeSpins(entry!._freeSpinsCount);
        SlotMachine.instance.OrNull()?._uiManagerSlotMachine.OrNull()?.SetSpinButtonText(entry._freeSpinsCount);
    }

    public override double PlayAlone(int choice)
    {
        if (_model._spinType == SlotMachineModel.SpinType.Paid && _model._currentSpinResultSummary!._freeSpins > 0)
            SetOption(_optionToReels[choice]._option);
        return 0;
    }

    protected override void Init()
    {
        _optionKey = OPTION_KEY_PREFIX + _model._themeConfig!._id;
        _model.OnBeforeFinalBoardGeneration += ChooseStrips;
    }

    public override void Unload()
    {
        _model.OnBeforeFinalBoardGeneration -= ChooseStrips;
        _model._symbolCollectionManagerModel._useSpecialReels = false;
    }

    // Before the board, since the reels turn on whatever strips it was drawn from.
    private void ChooseStrips()
    {
        var record = _model._data.genericKeyValueCollection;
        if (!_model._IsFreeSpinningOrWonFreeSpins)
        {
            Use(null);
            record.Remove(_optionKey);
        }
        else if (!_useSpecialReels)
            Use(Find(record.GetValueOrDefault(_optionKey)) ?? _optionToReels.FirstOrDefault());

        var boards = _model._symbolCollectionManagerModel;
        boards._useSpecialReels = _useSpecialReels;
        if (_useSpecialReels)
            boards._specialReelsName = _specialReelsName;
    }

    private NamedReels? Find(string? option) => _optionToReels.Find(entry => entry._option == option);

    private void Use(NamedReels? entry)
    {
        _specialReelsName = entry?._reelsName ?? "";
        _useSpecialReels = _specialReelsName != "";
    }
}
