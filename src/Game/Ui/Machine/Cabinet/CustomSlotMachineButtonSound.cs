using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The cabinet's sound before every spin. The machine plays the theme's start as well, so the two should differ.
/// </summary>
public sealed class CustomSlotMachineButtonSound : Component
{
    /// <summary>The sound; when left empty, the game's usual start of the reels.</summary>
    public SoundClip? _spinSound;

    private SlotMachine? _sm;

    protected override void OnCreated()
    {
        _spinSound ??= AudioPlayer.instance.OrNull()?._globalAudio?._defaultReelStart;
        _sm = SlotMachine.instance;
        _sm?.OnBeforeSpinReels += Play;
    }

    protected override void OnDestroyed() => _sm?.OnBeforeSpinReels -= Play;

    private void Play() => _spinSound.Play();
}
