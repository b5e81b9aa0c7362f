using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows another picture while the symbol's reel turns, and when its win is paused.</summary>
public sealed class SymbolAnimationSpinning : SymbolBehaviour
{
    /// <summary>The other picture shows only when a win is paused.</summary>
    public bool _activeOnlyDuringPaylines;

    /// <summary>The picture stays as it is when the symbol wins.</summary>
    public bool _activeOnlyDuringSpin;

    public Sprite? _sprite;
    public Sprite? _spriteFS;

    /// <summary>The usual picture; left empty, the one that the template has.</summary>
    public Sprite? _defaultSpite;
    public Sprite? _defaultSpiteFS;

    private SymbolAnimationFreeSpinsSkin? _fsSkin;

    /// <summary>Shows the other picture.</summary>
    public void Apply() => SetSprite(_fsSkin?._active == true ? _spriteFS : _sprite);

    /// <summary>Shows the usual picture.</summary>
    public void Restore() => SetSprite(_fsSkin?._active == true ? _defaultSpiteFS : _defaultSpite);

    protected override void OnCreated()
    {
        base.OnCreated();
        if (_spriteFS != null)
        {
            _fsSkin = Get<SymbolAnimationFreeSpinsSkin>();
            if (_fsSkin == null)
                Logger.LogError("Bad symbol configuration");
        }
        // Not in OnStart: a copy that the pool makes on demand shows the other picture by then.
        _defaultSpite ??= GetSprite();
    }

    protected override void Attached()
    {
        if (_activeOnlyDuringPaylines)
            Restore();
        else
            Apply();
    }

    protected override void Played()
    {
        if (!_activeOnlyDuringSpin)
            Restore();
    }

    protected override void Paused()
    {
        if (!_activeOnlyDuringSpin)
            Apply();
    }

    protected override void ReelStopped() => Restore();

    private Sprite? GetSprite() => (_fsSkin != null ? _fsSkin._activeSkinSR : Still)?.Sprite;

    private void SetSprite(Sprite? sprite)
    {
        if (sprite == null)
            return;
        if (_fsSkin?._activeSkinSR is { } skin && skin != Still)
            skin.Sprite = sprite;
        else
            _symbolAnimation?.StillSprite = sprite;
    }
}
