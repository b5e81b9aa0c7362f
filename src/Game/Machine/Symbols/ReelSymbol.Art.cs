using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public abstract partial class ReelSymbol
{
    private Routine? _customAnimationCor;

    /// <summary>How large the cell shows its symbol where it stands, and so its win.</summary>
    public virtual Vector2 WinScale => Vector2.One;

    protected SymbolAnimation Attach(Template template, Vector3 place, string name, int layer, float scale = 1)
    {
        var art = SymbolPoolManager.GetFromPool(template);
        art.SetMaskIdToReel(_ReelId);
        art.Node.SetLayerInTree(layer);
        art.Node.SetParent(_symbolRoot, keepWorldPlace: false);
        art.Node.LocalPosition = place;
        art.Node.LocalScale = new Vector3(scale);
        art.Node.Name = name;
        art.Attached(this);
        if (SlotMachine.instance.OrNull()?._isSpinning != true)
            art.ReelStopped();
        return art;
    }

    protected static void Release(ref SymbolAnimation? art)
    {
        if (art.Exists())
        {
            art.ShowBlurred(blurred: false);
            SymbolPoolManager.ReturnToPool(art);
        }
        art = null;
    }

    /// <summary>Plays the symbol's part for special moments for so long.</summary>
    public void PlaySpecialSymbolAnimation(float animTime) =>
        PlayCustomAnimation(OffScreenCameras.AnimationSource.Special, null, customAnim: null, animTime);

    /// <summary>Plays one of the symbol's animations for so long; 0 means as long as a payline shows.</summary>
    protected void PlayCustomAnimation(OffScreenCameras.AnimationSource source,
        PaylineController.PaylineAnimationState? state, SymbolAnimation? customAnim, float animTime)
    {
        // The end of an earlier pulse must not cut this one short.
        _customAnimationCor?.Stop();
        _customAnimationCor = StartRoutine(PlayCustomAnimationCor(source, state, customAnim, animTime));
    }

    private IEnumerator PlayCustomAnimationCor(OffScreenCameras.AnimationSource source,
        PaylineController.PaylineAnimationState? state, SymbolAnimation? customAnim, float animTime)
    {
        // Without a place to play it the still art stays: a cell must not vanish because it has won.
        if (OffScreenCameras.instance.OrNull()?.PlayAnimation(this, source, state, customAnim) == true)
            HideSymbol();
        yield return Wait.Seconds(animTime > 0 ? animTime : SlotMachine._paylineAnimTime);
        OffScreenCameras.instance.OrNull()?.PauseAnimation(this);
        ShowSymbol();
    }
}
