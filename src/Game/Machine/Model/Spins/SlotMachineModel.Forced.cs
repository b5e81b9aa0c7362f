namespace Quillmarsh.Game;

public sealed partial class SlotMachineModel
{
    /// <summary>An outcome that the developer tools or a jackpot want for the next spin.</summary>
    public ForcedWinOverride? _nextSpinForcedWinOverride;

    /// <summary>What the theme gives in place of an outcome, if it can't give the outcome itself.</summary>
    public ForcedWinOverride GetForcedWinForTheme(ForcedWinOverride forcedWin)
    {
        var overrides = _themeConfig!._forcedWinOverrides;
        if (Array.Find(overrides, entry => entry._fromWin == forcedWin._fromWin) is { } replacement)
            return replacement;
        bool isImpossible = (forcedWin._toWin == ForcedWinType.Bonus && !_hasMiniGame)
            || (forcedWin._toWin == ForcedWinType.Scatter && !_hasScatters);
        return isImpossible ? new() { _fromWin = forcedWin._fromWin, _toWin = ForcedWinType.None } : forcedWin;
    }

    /// <summary>Searches for the outcome that was asked for; false when none was.</summary>
    public bool ActivateOverridedForcedWin()
    {
        var wanted = _nextSpinForcedWinOverride;
        _nextSpinForcedWinOverride = null;
        return ActivateOverridedForcedWin(wanted);
    }

    public bool ActivateOverridedForcedWin(ForcedWinOverride? forcedWinOverride)
    {
        if (forcedWinOverride == null)
            return false;
        _symbolCollectionManagerModel.ForceWin(forcedWinOverride, denyThisWinType: false,
            forceOverride: false, isDebug: true);
        return true;
    }
}
