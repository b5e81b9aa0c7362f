using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// For buttons and animations of templates, mechanics and developers.
public sealed partial class SlotMachine
{
    /// <summary>Switches the editing of reels by hand, or only on; answers whether it is on.</summary>
    public bool SetReelEditMode(bool forceOn)
    {
        if (forceOn && _editReelMode)
            return true;
        var isOn = !_editReelMode;
        _model!.IsEditingReels = isOn;
        ReelManagerView.instance.OrNull()?.SetReelEdit(isOn);
        return isOn;
    }

    /// <summary>Moves all reels from their home, which may first become where they are now.</summary>
    public void MoveReels(Vector3 offset, float animTime, Ease ease, bool savePos)
    {
        if (savePos)
            _reelsHome = _reelsHolder!.Position;
        _reelsHolder!.MoveTo(_reelsHome + offset, animTime).Ease(ease);
    }

    /// <summary>Opens the paytable out of the screen's middle.</summary>
    [Bindable]
    public void ShowPaytable()
    {
        FullScreenWindow._sExpandFromPosition = null;
        UiManager.instance.ShowPaytable(PaytablePage.Layout.None, numPageSkips: 0, themeStart: false);
    }

    [Bindable]
    public void ButtonSpinReels() => UiManager.instance.SpinReels();

    [Bindable]
    public void ButtonBetIncrease() => UiManager.instance.BetIncrease();

    [Bindable]
    public void ButtonBetDecrease() => UiManager.instance.BetDecrease();
}
