using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Makes the machine's reels and answers what is where on them.</summary>
public class ReelManagerView : Component
{
    public static ReelManagerView? instance;

    /// <summary>The reels from the left; none while no machine is loaded.</summary>
    public ReelController[] _reels { get; private set; } = [];

    public int _NumReels { get; private set; }

    protected override void OnCreated()
    {
        if (instance.Exists())
            Logger.LogError("more than one reel manager instance");
        instance = this;
        StartRoutine(Subscribe());
    }

    protected override void OnDestroyed()
    {
        if (!SlotMachine.instance.Exists())
            return;
        SlotMachine.instance.OnLoad -= OnMachineLoad;
        SlotMachine.instance.OnBeforeDisable -= ShowStillArt;
        SlotMachine.instance.OnLeft -= OnMachineDisable;
    }

    private IEnumerator Subscribe()
    {
        while (!Brain.FullyLoaded)
            yield return null;
        SlotMachine.instance!.OnLoad += OnMachineLoad;
        SlotMachine.instance.OnBeforeDisable += ShowStillArt;
        SlotMachine.instance.OnLeft += OnMachineDisable;
    }

    /// <summary>Makes the reels of a layout; their cells follow when the theme has loaded.</summary>
    public void CreateReels(SlotMachine slotMachine, ReelsConfig reelsConfig)
    {
        Logger.LogDetail("Creating reels");
        var theme = slotMachine._themeConfig!;
        _NumReels = reelsConfig._NumReels;
        _reels = new ReelController[_NumReels];
        var template = theme._config._reel ?? reelsConfig._ReelPrefab;
        for (var id = 0; id < _NumReels; id++)
        {
            var reel = template!.Spawn().Get<ReelController>()!;
            reel.Init(id, reelsConfig, slotMachine._reelsHolder!, theme._SymbolSize.X, theme._ReelPadding);
            reel.Node.LocalPosition += theme._config._reelsShift;
            reel.AddReelStoppedCallback(slotMachine.ReelHasStopped);
            _reels[id] = reel;
        }
        ReelSpinManager.instance.OrNull()?.SetReels(_reels);
    }

    private void OnMachineLoad(SlotMachineThemeConfig themeConfig)
    {
        SymbolPoolManager.CreatePools(themeConfig);
        foreach (var reel in _reels)
            reel.OnMachineLoad(themeConfig);
    }

    // The wins are taken away while the reels can still be seen, and must leave no holes.
    private void ShowStillArt()
    {
        foreach (var reel in _reels)
            foreach (var cell in reel._symbolsVisible)
                cell.ShowSymbol();
    }

    private void OnMachineDisable()
    {
        foreach (var reel in _reels)
            if (reel.Exists())
            {
                reel.OnMachineDisable();
                reel.Node.Destroy();
            }
        _reels = [];
    }

    public void ForEachReel(Action<ReelController> callback)
    {
        foreach (var reel in _reels)
            callback(reel);
    }

    /// <summary>Lets every reel read again whether a mechanic holds it.</summary>
    public void UpdateReelLocks() => ForEachReel(static reel => reel.UpdateReelLock());

    /// <summary>Lets the reels be set by hand, or no longer.</summary>
    public void SetReelEdit(bool enable) => ForEachReel(reel => reel.SetReelEdit(enable));

    public virtual void SetReelBackground(Texture texture, Vector2 scale, Vector2 offset) =>
        ForEachReel(reel => reel.SetReelBackground(texture, scale, offset));

    /// <summary>Tells a reel what lies over each of its rows on the coming board.</summary>
    public void SetOverlaySymbols(int reelId, SymbolValue[] overlaySymbols) =>
        _reels.ElementAtOrDefault(reelId)?.OverlaySymbols = overlaySymbols;

    /// <summary>Spreads a symbol over one reel.</summary>
    public void AnimateExpandSymbols(int reelId, SymbolValue newValue, Vector3 startPos,
        Template anim, float expandTime)
    {
        if (_reels[reelId] is ReelController2D reel)
            reel.AnimateExpandedSymbols(newValue, startPos, anim, expandTime);
        else
            Logger.LogError("Expanding Symbols only support 2d reels");
    }

    /// <summary>
    /// Where the cells of a reel stood when the theme was loaded,
    /// top to bottom; null for an unknown reel.
    /// </summary>
    public Vector3[]? GetSymbolPositions(int reelId, bool includeExtra)
    {
        if (!IsReel(reelId))
            return null;
        return includeExtra ? _reels[reelId]._allSymbolPositions : _reels[reelId]._symbolPositions;
    }

    /// <summary>The reel's own list of cells, top to bottom; null for an unknown reel.</summary>
    public ReelSymbol[]? GetSymbols(int reelId, bool includeExtra)
    {
        if (!IsReel(reelId))
            return null;
        return includeExtra ? _reels[reelId]._symbols : _reels[reelId]._symbolsVisible;
    }

    public void AddOnCycleSymbolCallback(Action<int, ReelSymbol, SymbolSpriteData?> callback) =>
        ForEachReel(reel => reel.AddOnCycleSymbolCallback(callback));

    public void RemoveOnCycleSymbolCallback(Action<int, ReelSymbol, SymbolSpriteData?> callback) =>
        ForEachReel(reel => reel.RemoveOnCycleSymbolCallback(callback));

    /// <summary>The stops that the model has drawn, from the left.</summary>
    public int[] GetFinalReelIndexesArray() => Array.ConvertAll(_reels, reel => reel.GetFinalReelIndex());

    /// <summary>The stops that the model has drawn, with commas between them, for logs.</summary>
    public string GetFinalReelIndexes() => string.Join(",", GetFinalReelIndexesArray());

    private bool IsReel(int reelId) => reelId >= 0 && reelId < _reels.Length;
}
