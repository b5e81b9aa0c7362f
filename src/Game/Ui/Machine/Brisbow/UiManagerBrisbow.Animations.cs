/*
 * Spawns a theme's laughing head and reel animations hidden under the reels' holder, and plays
 * them on call. SetupReelAnimations must run before SetReelAnimation, which writes into the array
 * it sizes. Placing one also sets a flag in CustomBrisbowUiSetup; when the machine is left,
 * RemoveAnimations destroys the nodes and clears the flags.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// What a theme plays over the reels: its laughing head, and an animation for each reel.
public sealed partial class UiManagerBrisbow
{
    private CabinetAnimation? _laughingHead;
    private CabinetAnimation?[] _reelAnimation = [];

    /// <summary>Takes a theme's laughing head; its place is measured from the reels' holder.</summary>
    public void SetLaughingHead(Template? anim, Vector2 pos, Vector2 scale, SoundClip? sound)
    {
        _laughingHead.OrNull()?.Node.Destroy();
        _laughingHead = Place(anim, pos, scale, sound, ReelSpinSFX.ThemeLaughingHead);
        CustomBrisbowUiSetup.useLaughingHead = _laughingHead != null;
    }

    /// <summary>Makes room for a number of reel animations; 0 also silences their sound.</summary>
    public void SetupReelAnimations(int size)
    {
        foreach (var animation in _reelAnimation)
            animation.OrNull()?.Node.Destroy();
        _reelAnimation = new CabinetAnimation?[size];
        if (size == 0)
            ReelSpinManager.instance.OrNull()?._audio.SetCabinetSound(ReelSpinSFX.ThemeReelAnimation, clip: null);
    }

    public void SetReelAnimation(Template? anim, Vector2 scale, SoundClip? sound, Vector2 pos, int index)
    {
        _reelAnimation[index] = Place(anim, pos, scale, sound, ReelSpinSFX.ThemeReelAnimation);
        CustomBrisbowUiSetup.useReelAnimation = _reelAnimation[index] != null;
    }

    public void PlayLaughingHeadAnimation() => _laughingHead?.Play();

    /// <summary>
    /// A reel without an animation plays nothing: with a size of 5, reel 5 or -1 yields null.
    /// </summary>
    public void PlayReelAnimation(int reelId) => _reelAnimation.ElementAtOrDefault(reelId)?.Play();

    /// <summary>
    /// Also runs on each quick stop; a head that isn't playing ignores it.
    /// </summary>
    [Bindable]
    public void EndLaughingHead() => _laughingHead?.End();

    private CabinetAnimation? Place(Template? anim, Vector2 pos, Vector2 scale, SoundClip? sound, ReelSpinSFX key)
    {
        var node = anim?.Spawn(_slotMachine._reelsHolder);
        if (node == null)
            return null;
        var animation = node.Require<CabinetAnimation>();
        node.SetLayerInTree(Layers.reelsOverlayLayerMask);
        // Must start inactive, because CabinetAnimation.Play returns at once on an active node.
        node.Active = false;
        node.LocalPosition = new Vector3(pos, 0);
        node.LocalScale = new Vector3(scale, 1);
        if (sound?._audioClip != null)
            ReelSpinManager.instance.OrNull()?._audio.SetCabinetSound(key, sound);
        return animation;
    }

    private void RemoveAnimations()
    {
        SetLaughingHead(anim: null, pos: default, scale: default, sound: null);
        SetupReelAnimations(0);
        // Needed here because SetupReelAnimations empties the array but leaves this flag alone.
        CustomBrisbowUiSetup.useReelAnimation = false;
    }
}
