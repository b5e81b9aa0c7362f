using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// One reel: a ring of cells that moves along the strip.
/// Variants decide how a place on the ring looks.
/// </summary>
public abstract partial class ReelController : Component
{
    public Node? _symbolRoot;
    public List<ReelSpinVFXConfiguration> _defaultVfx = [];

    /// <summary>Factor on the pointer's way while the reel is dragged.</summary>
    public float _reelEditMod = 1;

    public bool _maskIncludesPadding;

    protected ReelsConfig _config = null!;
    protected Template? _symbolPrefab;
    protected ReelSymbol? _lastSymbol;
    protected float _reelPosition;

    /// <summary>-1 while the symbols move down, 1 while they move up.</summary>
    protected int _dirMod = -1;
    protected bool _isLocked;

    private Action<int>? _reelHasStopped;
    private Action<int, ReelSymbol, SymbolSpriteData?>? _onCycleSymbol;
    private float _reelDistance;
    private float _prevReelDistance;

    public int _reelId { get; private set; }

    /// <summary>Reel units from one symbol to the next.</summary>
    public float _symbolDistance { get; protected set; }

    public float _symbolDistanceHalf => _symbolDistance / 2;
    public float _reelWidth { get; private set; }

    /// <summary>Symbols a second over the last frame.</summary>
    public float _reelSpeed { get; protected set; }

    /// <summary>All cells, top to bottom.</summary>
    public ReelSymbol[] _symbols { get; private set; } = [];

    /// <summary>The cells in the window, top to bottom.</summary>
    public ReelSymbol[] _symbolsVisible { get; private set; } = [];

    /// <summary>Where the cells stood when the theme was loaded.</summary>
    public Vector3[] _allSymbolPositions { get; private set; } = [];

    public Vector3[] _symbolPositions { get; private set; } = [];

    public bool _IsSpinningBackwards => _dirMod > 0;

    /// <summary>The stars or gems over the rows of the drawn board; empty in a theme without any.</summary>
    public SymbolValue[] OverlaySymbols { get; internal set; } = [];

    /// <summary>The running spin has heard of this reel's stop.</summary>
    internal bool HasReported { get; set; } = true;

    protected int _numSymbolsVisible => _config._reels[_reelId]._NumSymbolsVisible;
    protected int _numTotalSymbols => _config._reels[_reelId]._NumTotalSymbols;

    /// <summary>Cells kept above the window; as many are below it.</summary>
    protected int _extraSymbols => _config._reels[_reelId]._ExtraSymbolsBot;
    protected float _centerOffset => _config._reels[_reelId]._CenterOffset;
    protected static SymbolCollectionManagerModel _scmm => SlotMachineModel.Current!._symbolCollectionManagerModel;

    protected override void OnCreated()
    {
        if (SlotMachine.instance.Exists())
            SlotMachine.instance.OnResetForSpin += OnResetForSpin;
    }

    protected override void OnDestroyed()
    {
        if (SlotMachine.instance.Exists())
            SlotMachine.instance.OnResetForSpin -= OnResetForSpin;
    }

    protected override void OnLateUpdate() => UpdateSpeed(Time.Delta);

    /// <summary>Names and places the reel beside its neighbours.</summary>
    public virtual void Init(int id, ReelsConfig reelsConfig, Node parent, float reelWidth, float reelPadding)
    {
        _reelId = id;
        _config = reelsConfig;
        _symbolPrefab = reelsConfig._SymbolPrefab;
        Node.Name = "ReelController - reel " + id;
        Node.SetParent(parent, keepWorldPlace: false);
        Node.LocalPosition = new Vector3((reelWidth + reelPadding) * (id - reelsConfig._NumReels / 2), 0, 0)
            + reelsConfig._reelsOffset;
    }

    /// <summary>The place on the strip that the reel shows now.</summary>
    public int GetCurrentReelIndex() => _scmm.GetCurrentReelIndex(_reelId);

    /// <summary>Symbols on the strip in use.</summary>
    public int GetLengthOfReel() => _scmm.GetReelLength(_reelId);

    /// <summary>The place on the strip that the model has drawn.</summary>
    public int GetFinalReelIndex() => _scmm._lastFinalBoardPositions[_reelId];

    /// <summary>Lets the next symbols come from another place of the strip.</summary>
    public void SetPosition(int position) => SetPosition(position, _scmm._usingBlankSymbols);

    /// <summary>The same; <paramref name="checkBlank"/> logs a warning where two blanks would meet.</summary>
    public void SetPosition(int position, bool checkBlank) => _scmm.SetReelPos(_reelId, position, checkBlank);

    /// <summary>
    /// Jumps to so many symbols before another place, or before the final stop if that is negative. The answer is
    /// always false.
    /// </summary>
    public bool Cut(int symbolsUntilEnd, int overridePos) =>
        _scmm.SetOrderedReelPos(_reelId, symbolsUntilEnd, blankSymbols: true, overridePos);

    /// <summary>Reads again whether a mechanic holds the reel.</summary>
    public void UpdateReelLock() => _isLocked = _scmm._lockedReels[_reelId];

    /// <summary>A held reel stands still during a spin.</summary>
    public bool IsLocked() => _isLocked;

    /// <summary>Calls with the reel's number whenever it comes to rest.</summary>
    public void AddReelStoppedCallback(Action<int> callback) => _reelHasStopped += callback;
    public void RemoveReelStoppedCallback(Action<int> callback) => _reelHasStopped -= callback;

    /// <summary>Calls whenever a cell enters with a new symbol.</summary>
    public void AddOnCycleSymbolCallback(Action<int, ReelSymbol, SymbolSpriteData?> callback) =>
        _onCycleSymbol += callback;

    public void RemoveOnCycleSymbolCallback(Action<int, ReelSymbol, SymbolSpriteData?> callback) =>
        _onCycleSymbol -= callback;

    /// <summary>A spin has begun, and waits for this reel's stop.</summary>
    public virtual void ReelHasStarted() => HasReported = false;

    /// <summary>The reel has reached its board and begins to bounce.</summary>
    public virtual void ReelIsLanding()
    {
    }

    /// <summary>The way of this reel is over: its cells rest, and the machine hears of it.</summary>
    public virtual void ReelHasStopped()
    {
        for (var i = 0; i < _symbols.Length; i++)
            _symbols[i].OnSymbolStopped(IsSymbolAtIndexVisible(i));
        _reelPosition %= _symbolDistance;
        // What is left of thousands of small steps must not add up.
        if (Math.Abs(_reelPosition) < 0.01f * _symbolDistance)
        {
            _reelPosition = 0;
            UpdateReelPosition();
        }
        UpdateReelLock();
        _reelHasStopped.Raise(_reelId);
    }

    /// <summary>Takes on the looks of the segment that begins.</summary>
    public virtual void SetReelVFX(List<ReelSpinVFXConfiguration> vfx)
    {
    }

    /// <summary>For reels whose background is one picture.</summary>
    public virtual void SetReelBackground(Texture texture, Vector2 scale, Vector2 offset)
    {
    }

    /// <summary>
    /// Wins are being shown, or no longer;
    /// false leaves it to the machine to darken the reel meanwhile.
    /// </summary>
    public virtual bool DimForWins(bool dimmed) => false;

    /// <summary>Whether an effect is one for this reel to show, rather than empty or a list for all reels.</summary>
    protected bool IsOwn(ReelSpinVFXConfiguration? effect)
    {
        if (effect == null)
            Logger.LogError("What the hell! Reel VFX null in " + _reelId);
        return effect != null && !effect.HasReelVFX
            && effect._type != ReelSpinVFXConfiguration.ReelSpinVfxType.None;
    }

    protected ReelSpinVFXConfiguration? FirstReelEffect(List<ReelSpinVFXConfiguration> vfx)
    {
        foreach (var effect in vfx)
            if (IsOwn(effect) && effect._reelEffect)
                return effect;
        return null;
    }

    protected virtual void OnResetForSpin()
    {
    }

    protected virtual void UpdateReelBackground(float distance)
    {
    }

    private void UpdateSpeed(float deltaTime)
    {
        _reelSpeed = deltaTime > 0 ? Math.Abs(_reelDistance - _prevReelDistance) / deltaTime : 0;
        _prevReelDistance = _reelDistance;
    }
}
