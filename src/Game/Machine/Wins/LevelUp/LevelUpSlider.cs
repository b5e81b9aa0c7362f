/*
 * Slides a sheet of prizes in and out and holds the machine only while it comes in. OnCreated
 * parks the sheet, StartAnimation brings it in, and WaitForShowingResult releases the machine and
 * starts a timer, which runs FinalizeAnim; that slides the sheet out and destroys the node.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The quiet way to a new level: a sheet with its prizes slides out, and play goes on.</summary>
public sealed class LevelUpSlider : LevelUpAnimationBase
{
    private const float SLIDE_TIME = 0.45f;

    public Node _sheet = null!;
    public Label _levelText = null!;
    public TreasurePrizeUguiLayout[] _prizes = [];

    /// <summary>Where the sheet waits, seen from its place.</summary>
    public Vector2 _hiddenOffset;
    public float _onScreenTime = 2.5f;

    private Tween? _arrival;
    private Tween? _stay;

    public override bool AutoDestruct => true;

    public override void StartAnimation()
    {
        _shown = true;
        _block = true;
        _levelText.SetNumber(Brain.instance._xp!._expLevel);
        var won = Brain.instance._levelUpModel!._prizes;
        for (var i = 0; i < _prizes.Length; i++)
        {
            _prizes[i].Node.Active = i < won.Count;
            if (i < won.Count)
                _prizes[i].Init(won[i]._type, won[i]._quantity);
        }
        GlobalSounds.Play(sounds => sounds._levelUpTrigger);
        _sheet.Active = true;
        // Takes off the offset that OnCreated added: a sheet placed at y 100 with an offset of 300
        // waits at 400 and returns to 100.
        _arrival = _sheet.MoveAnchoredTo(_sheet.Box!.AnchoredPosition - _hiddenOffset, SLIDE_TIME).Ease(Ease.OutBack);
    }

    public override IEnumerator WaitForShowingResult()
    {
        yield return _arrival;
        // Released here rather than at the end, so that play resumes under the sheet; _shown stays
        // true until the node is destroyed.
        _block = false;
        _stay = Tweens.After(this, _onScreenTime, FinalizeAnim);
    }

    public override void FinalizeAnim() =>
        _sheet.MoveAnchoredTo(_sheet.Box!.AnchoredPosition + _hiddenOffset, SLIDE_TIME).Ease(Ease.InBack)
            .OnDone(() => Node.Destroy());

    /// <summary>
    /// Before the sheet has arrived there is no timer yet, and a tap does nothing.
    /// </summary>
    [Bindable]
    public override void Advance() => _stay?.Complete();

    protected override void OnCreated()
    {
        _sheet.Box!.AnchoredPosition += _hiddenOffset;
        _sheet.Active = false;
    }

    protected override void OnDestroyed()
    {
        _shown = false;
        _block = false;
    }
}
