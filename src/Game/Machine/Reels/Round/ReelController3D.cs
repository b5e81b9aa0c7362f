using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A drum: its cells lean away as it turns, and its lights follow the effects of the spin.</summary>
public sealed partial class ReelController3D : RoundReelController
{
    /// <summary>Degrees from one cell to the next.</summary>
    public float _cellAngle = 30;

    /// <summary>How far the cells stand in front of the face.</summary>
    public float _zOffset;

    /// <summary>
    /// Parts that move outwards along the axle
    /// by <see cref="_shiftMod"/> for each reel from the middle one.
    /// </summary>
    public Node[] _tbBulbShiftTransform = [];
    public float _shiftMod;

    public override void Init(int id, ReelsConfig reelsConfig, Node parent, float reelWidth, float reelPadding)
    {
        base.Init(id, reelsConfig, parent, reelWidth, reelPadding);
        foreach (var part in _tbBulbShiftTransform)
            part.LocalPosition += new Vector3(_shiftMod * (id - reelsConfig._NumReels / 2), 0, 0);
    }

    public override void OnMachineLoad(SlotMachineThemeConfig themeConfig)
    {
        _machineVfx = null;
        base.OnMachineLoad(themeConfig);
        SetReelVFX(_defaultVfx, forceUpdate: true);
        LightWindow();
    }

    // The cells outside the window went out at the last stop.
    public override void ReelHasStarted()
    {
        base.ReelHasStarted();
        foreach (ReelSymbol3D cell in _symbols)
            if (_symbolVfx != null)
                cell.SetVfx(_symbolVfx);
            else
                cell.TurnOn(force: false);
    }

    // A drum has lamps to put out, and needs no shade laid over it.
    public override bool DimForWins(bool dimmed)
    {
        foreach (ReelSymbol3D cell in _symbols)
            cell.Dimmed = dimmed;
        return true;
    }

    // A blink may have been cut off in the dark.
    protected override void OnResetForSpin()
    {
        base.OnResetForSpin();
        LightWindow();
    }

    protected override float SymbolDistanceIn(SlotMachineThemeConfig themeConfig) => _cellAngle;

    protected override ReelSymbol SetupSymbol(SymbolSpriteData? data, SlotMachineThemeConfig themeConfig)
    {
        var cell = (ReelSymbol3D)base.SetupSymbol(data, themeConfig);
        cell.SetHighlightAlpha(themeConfig._3dSymbolHighlightAlpha);
        cell.Fit(CellHeight, _rainbow);
        return cell;
    }

    protected override ReelSymbol CycleSymbol(SymbolSpriteData? data, ReelSpinVFXConfiguration? vfx)
    {
        var cell = base.CycleSymbol(data, vfx);
        if (vfx != null)
            cell.SetVfx(vfx);
        return cell;
    }

    protected override void UpdateSymbolPosition(ReelSymbol symbol, float posMod)
    {
        var cell = (ReelSymbol3D)symbol;
        cell.SetRotation(AngleOf(posMod), CellRadius, _zOffset);
        cell.SetBlur(Blur);
    }

    private void LightWindow()
    {
        foreach (ReelSymbol3D cell in _symbolsVisible)
            cell.TurnOn(force: false);
    }
}
