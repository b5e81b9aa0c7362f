using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public abstract partial class ReelController
{
    /// <summary>How far the cells stand from their places, within half a symbol either way.</summary>
    public float ReelPosition
    {
        get => _reelPosition;
        set
        {
            _dirMod = value < _reelPosition ? -1 : 1;
            _reelPosition = value;
            UpdateReelPosition();
        }
    }

    /// <summary>Makes the cells for a theme, filled from the strip.</summary>
    public virtual void OnMachineLoad(SlotMachineThemeConfig themeConfig)
    {
        _config = themeConfig._reelsConfig!;
        _dirMod = -1;
        _reelWidth = themeConfig._SymbolSize.X;
        _symbolDistance = SymbolDistanceIn(themeConfig);
        _symbolPrefab = themeConfig._config._cell ?? _symbolPrefab;
        var start = themeConfig._usePerReelStripStart && _reelId < themeConfig._perReelStripStart.Length
            ? themeConfig._perReelStripStart[_reelId]
            : themeConfig._reelStripStart;
        // Each new cell takes one step back along the strip, so that the last one is at the start.
        SetPosition(WithHelpSymbol(start, themeConfig) + _numTotalSymbols, checkBlank: false);

        _symbols = new ReelSymbol[_numTotalSymbols];
        _symbolsVisible = new ReelSymbol[_numSymbolsVisible];
        for (var i = _numTotalSymbols - 1; i >= 0; i--)
            SetSymbolAtIndex(i, SetupSymbol(GetNextSprite(), themeConfig));
        UpdateReelPosition();
        _allSymbolPositions = Array.ConvertAll(_symbols, symbol => symbol.Node.Position);
        _symbolPositions = _allSymbolPositions[_extraSymbols..(_extraSymbols + _numSymbolsVisible)];
        SetReelEdit(SlotMachine.instance!._editReelMode);
    }

    /// <summary>Takes the theme's cells away.</summary>
    public virtual void OnMachineDisable()
    {
        foreach (var symbol in _symbols)
            if (symbol.Exists())
                symbol.Node.Destroy();
        _symbols = [];
        _symbolsVisible = [];
        _lastSymbol = null;
        ResetReel();
    }

    /// <summary>Moves the reel by so many symbols, positive ones downwards.</summary>
    public void Spin(float distance)
    {
        ReelPosition = _reelPosition - _symbolDistance * distance;
        _reelDistance += distance;
        UpdateReelBackground(_symbolDistance * distance);
    }

    /// <summary>Shows the final board at once.</summary>
    public void ShowFinalBoard()
    {
        SetPosition(GetFinalReelIndex() + _numTotalSymbols, checkBlank: false);
        Spin(_numTotalSymbols);
    }

    protected virtual float SymbolDistanceIn(SlotMachineThemeConfig themeConfig) => themeConfig._SymbolSize.Y;

    protected virtual void UpdateReelPosition()
    {
        while (IsNextSymbolDue)
            CycleSymbol(GetNextSprite(), vfx: null);
        for (var i = 0; i < _symbols.Length; i++)
            if (_symbols[i] != null)
                UpdateSymbolPosition(_symbols[i], i - _centerOffset);
    }

    // The cells have moved by more than half a symbol.
    private bool IsNextSymbolDue => _dirMod <= 0
        ? _reelPosition - _symbolDistanceHalf < -_symbolDistance
        : _reelPosition + _symbolDistanceHalf > _symbolDistance;

    /// <summary>Moves a cell with the reel; <paramref name="posMod"/> is its place, counted from the middle.</summary>
    protected abstract void UpdateSymbolPosition(ReelSymbol symbol, float posMod);

    protected virtual ReelSymbol SetupSymbol(SymbolSpriteData? data, SlotMachineThemeConfig themeConfig)
    {
        var symbol = _symbolPrefab!.Spawn(_symbolRoot).Get<ReelSymbol>()!;
        symbol.Init(_reelId, _symbolRoot!, themeConfig._SymbolSize.X, themeConfig._SymbolSize.Y);
        symbol.SetSpriteData(data, vfxConfig: null);
        _lastSymbol = symbol;
        return symbol;
    }

    /// <summary>
    /// Takes the cell that leaves at one end and lets it enter at the other with the next symbol. Only round reels use
    /// <paramref name="vfx"/>.
    /// </summary>
    protected virtual ReelSymbol CycleSymbol(SymbolSpriteData? data, ReelSpinVFXConfiguration? vfx)
    {
        // A pull that brings the next symbol goes far enough to spin.
        _doDragForSpin = true;
        _reelPosition -= _symbolDistance * _dirMod;
        var last = _symbols.Length - 1;
        ReelSymbol taken;
        if (_dirMod <= 0)
        {
            taken = _symbols[last];
            for (var i = last; i > 0; i--)
                SetSymbolAtIndex(i, _symbols[i - 1]);
            SetSymbolAtIndex(0, taken);
        }
        else
        {
            taken = _symbols[0];
            for (var i = 0; i < last; i++)
                SetSymbolAtIndex(i, _symbols[i + 1]);
            SetSymbolAtIndex(last, taken);
        }
        taken.ClearData();
        taken.SetSpriteData(data, vfxConfig: null);
        _onCycleSymbol.Raise(_reelId, taken, data);
        return taken;
    }

    private void ResetReel()
    {
        _reelPosition = 0;
        _reelSpeed = 0;
        _reelDistance = 0;
        _prevReelDistance = 0;
    }

    // A reel with a help symbol begins at the first stop, from the given one on, that has it in the window's middle.
    private int WithHelpSymbol(int start, SlotMachineThemeConfig theme)
    {
        var index = MachineSymbolTutorial.ContainsHelpSymbol(theme, _reelId);
        if (index < 0 || _scmm.GetReelsConfig() is not { } strips)
            return start;
        var helpSymbol = theme._helpScreenSymbols[index];
        var length = strips.SymbolsCount(_reelId);
        for (var stop = start; stop < start + length; stop++)
        {
            var middle = stop + _extraSymbols + (_numSymbolsVisible - 1) / 2;
            var cell = strips.DataAt(_reelId, middle % length);
            // A tall symbol has places from 0 upwards, any other -1.
            var isLowestCell = cell._tallPosition <= 0;
            if (cell._value == helpSymbol && isLowestCell)
                return stop;
        }
        return start;
    }

    private void SetSymbolAtIndex(int index, ReelSymbol symbol)
    {
        _symbols[index] = symbol;
        if (IsSymbolAtIndexVisible(index))
            _symbolsVisible[index - _extraSymbols] = symbol;
        symbol.UpdateSymbolIds(index, index - _extraSymbols);
    }

    private bool IsSymbolAtIndexVisible(int index) =>
        index >= _extraSymbols && index < _extraSymbols + _numSymbolsVisible;

    private SymbolSpriteData? GetNextSprite() => _scmm.GetNextSymbolSpriteIdSlotDesigner(_reelId, _IsSpinningBackwards);
}
