using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Flashes a lit picture in place of the still art for as long as the symbol wins.</summary>
public sealed class SymbolAnimationBlinkingRev : SymbolBehaviour
{
    public Sprite? _spriteReplace;
    public Sprite? _spriteReplaceFS;

    /// <summary>The picture between flashes; left empty, what the symbol shows at rest.</summary>
    public Sprite? _offSprite;

    private SymbolAnimationFreeSpinsSkin? _fsSkin;
    private SymbolAnimationSpinning? _spinAnim;
    private CustomAnimationsBoardState? _boardState;
    private Routine? _animCor;

    protected override void OnCreated()
    {
        base.OnCreated();
        _fsSkin = Get<SymbolAnimationFreeSpinsSkin>();
        _spinAnim = Get<SymbolAnimationSpinning>();
        if (_fsSkin != null && _spriteReplaceFS == null)
            Logger.LogError("Bad symbol configuration");
        _offSprite ??= _spinAnim?._defaultSpite ?? Still?.Sprite;
    }

    protected override void Attached()
    {
        _symbolAnimation!.StillSprite = _offSprite;
        if (_boardState != null)
            return;
        var machine = SlotMachine.instance.OrNull();
        if (machine?._themeConfig == null || machine._model == null)
            return;
        // Only looked for, so that a theme without it is reported.
        _boardState = machine._model.GetCustomMechanics<CustomAnimationsBoardState>();
        if (_boardState == null)
            Logger.LogError("CustomAnimationsBoardState mechanics needed to work.");
    }

    protected override void Played()
    {
        _animCor?.Stop();
        if (Still == null || _spriteReplace == null)
            return;
        Still.Node.Active = true;
        _animCor = StartRoutine(Blink());
    }

    protected override void Paused()
    {
        _animCor?.Stop();
        _animCor = null;
        Light(false);
    }

    private IEnumerator Blink()
    {
        while (true)
        {
            Light(true);
            yield return Wait.Seconds(0.25);
            Light(false);
            yield return Wait.Seconds(0.1);
        }
    }

    // A symbol that has another picture for its reel's turning flashes that one.
    private void Light(bool on)
    {
        if (_spinAnim == null)
        {
            var lit = _spriteReplace;
            if (_fsSkin?._active == true && _spriteReplaceFS != null)
                lit = _spriteReplaceFS;
            _symbolAnimation!.StillSprite = on ? lit : _offSprite;
        }
        else if (on)
            _spinAnim.Apply();
        else
            _spinAnim.Restore();
    }
}
