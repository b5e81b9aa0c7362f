using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Now and then a spin brings an animal into the next box; the last box starts the bonus game.</summary>
public sealed class CustomVeskoSpins : CustomMechanics
{
    public const string ANIMAL_MECHANIC_KEY = "animalValue";

    public VeskoTuning _tuning = new();

    private double[] _capturedAnimals = [];
    private int _currentAnimal;
    private bool _usedServerStops;

    // Boxed once for each bet, since a search tries thousands of boards.
    private object _animalValue = 0.0;

    /// <summary>Raised when the spin that brings an animal is worked out, while its reels still turn.</summary>
    public event Action<AnimalData>? OnNewAnimalCaptured;

    /// <summary>The spin brings an animal.</summary>
    public bool _triggered { get; private set; }

    /// <summary>The value of each box.</summary>
    public ReadOnlySpan<double> CapturedAnimals => _capturedAnimals;

    /// <summary>What all boxes are worth together.</summary>
    public double GetAnimalBonus() => _capturedAnimals.Sum();

    protected override void Init()
    {
        VeskoTuning.instance = _tuning;
        _usedServerStops = PredefinedReelIndexController._enableIndexes;
        PredefinedReelIndexController._enableIndexes = _tuning._useServerReelIndexes;
        _model.OnPostProcessSpinResults += DecideCapture;
        _model.OnEndOfSpin += RecordCapture;
        _capturedAnimals = [.. Enumerable.Repeat(_tuning._defaultAnimalValue, _tuning._animalsNeededForBonus)];
        _currentAnimal = 0;
    }

    public override void Unload()
    {
        _model.OnPostProcessSpinResults -= DecideCapture;
        _model.OnEndOfSpin -= RecordCapture;
        PredefinedReelIndexController._enableIndexes = _usedServerStops;
        VeskoTuning.instance = null;
    }

    private void DecideCapture(List<PaylineResult> results, SpinResultSummary summary, SymbolSpriteData[][] board)
    {
        var brings = _tuning._useTigerMechanicForAnimals
            ? ShowsAllAnimalSymbols(board)
            : _model.SecureRnd.NextFloat() < _tuning._captureAnimalChance;
        if (IsSeen)
            _triggered = brings;
        if (!brings)
            return;
        var value = Math.Round(_model._lastBetAmount * _tuning._animalBetMod);
        if ((double)_animalValue != value)
            _animalValue = value;
        summary.SetMechanicData(ANIMAL_MECHANIC_KEY, _animalValue);
    }

    private bool ShowsAllAnimalSymbols(SymbolSpriteData[][] board)
    {
        var shown = 0u;
        foreach (var reel in board)
            foreach (var cell in reel)
                shown |= 1u << (int)cell._symbolValue;
        foreach (var symbol in _tuning._animalSymbols)
            if ((shown & (1u << (int)symbol)) == 0)
                return false;
        return true;
    }

    // The reels have only just been set turning, so nothing may be shown yet.
    private void RecordCapture()
    {
        if (_model._currentSpinResultSummary is not { } summary)
            return;
        var value = summary.GetMechanicData<double>(ANIMAL_MECHANIC_KEY);
        if (value <= 0)
            return;
        _capturedAnimals[_currentAnimal] = value;
        OnNewAnimalCaptured.Raise(new AnimalData(_currentAnimal, value));
        _currentAnimal++;
        if (_currentAnimal < _capturedAnimals.Length)
            return;
        summary._minigamePlays = 1;
        _currentAnimal = 0;
    }
}
