using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Plays wins above everything else on the reels: each kind of win is played once, somewhere off the screen, and every
/// winning cell gets a camera that shows it in the cell's place.
/// </summary>
public sealed partial class OffScreenCameras : Component
{
    // Above the reels' frame.
    private const float _REELS_CAMERA_DEPTH = 3.5f;

    // Above the symbols but below the frame, which hides what a tall symbol has outside the window.
    private const float _SYMBOLS_CAMERA_DEPTH = 3.0f;

    public static OffScreenCameras? instance;

    /// <summary>The camera that is copied for every cell that wins.</summary>
    public Template? _cameraTemplate;

    /// <summary>Holds cameras and animations, away from the reels.</summary>
    public Node? _animationsRoot;

    /// <summary>How many animations can play at once.</summary>
    public int _slots = 48;

    /// <summary>How far apart the animations play, so that no camera sees a neighbour's.</summary>
    public float _slotDistance = 3000;
    public float _zoomFactor = 1;

    /// <summary>The middle of the screen, as cameras stand in the middle of what they show.</summary>
    public Vector3 _camOffset = new(512, 384, 0);

    private readonly List<CameraEntry> _cameras = [];
    private readonly List<SymbolEntry> _animations = [];
    private bool[] _busy = [];

    /// <summary>Which of a symbol's animations is played.</summary>
    public enum AnimationSource
    {
        Normal = 0,
        Expanding = 1,
        Special = 2,
    }

    private sealed record CameraEntry(Camera Camera, ReelSymbol Symbol);

    private sealed record SymbolEntry(SymbolValue Value, AnimationSource Source, int TallHeight,
        SymbolAnimation Animation, FrameAnimation? Frame)
    {
        /// <summary>The outer rows of a round reel show a win smaller than its middle does.</summary>
        public Vector2 Scale { get; init; }
    }

    protected override void OnCreated()
    {
        instance = this;
        _busy = new bool[_slots];
    }

    /// <summary>Shows a win over a cell; false when there is nothing to show or no room for it.</summary>
    public bool PlayAnimation(ReelSymbol reelSymbol, AnimationSource source,
        PaylineController.PaylineAnimationState? state, SymbolAnimation? customAnim)
    {
        var entry = _animations.Find(known => known.Value == reelSymbol._SymbolValue && known.Source == source
            && Vector2.Distance(known.Scale, reelSymbol.WinScale) < 0.03f
            && known.TallHeight == Math.Max(reelSymbol._TallSymbolHeight, 0));
        if (entry == null)
        {
            entry = Create(reelSymbol, source, customAnim);
            if (entry == null)
                return false;
            _animations.Add(entry);
            if (source == AnimationSource.Special)
                entry.Animation.PlaySpecialAnimation();
            else
                entry.Animation.Play(state);
        }
        else
        {
            entry.Animation.Node.Active = true;
            if (source == AnimationSource.Special)
                entry.Animation.PlaySpecialAnimation();
            else if (state == null || entry.Animation._rewindOnEachPulse || state._pulseNumber == 0)
            {
                entry.Animation.Rewind();
                entry.Animation.Play(state);
            }
            entry.Frame.OrNull()?.Restart();
        }
        Aim(CameraFor(reelSymbol), reelSymbol, source, entry.Animation);
        return true;
    }

    /// <summary>Stops showing a win over its cell.</summary>
    public void PauseAnimation(ReelSymbol reelSymbol)
    {
        foreach (var entry in _cameras)
            if (entry.Symbol == reelSymbol)
                entry.Camera.Node.Active = false;
    }

    /// <summary>Hides everything and keeps it for the next win.</summary>
    public void ResetForSpin()
    {
        foreach (var entry in _cameras)
            entry.Camera.Node.Active = false;
        foreach (var entry in _animations)
        {
            entry.Frame.OrNull()?.Stop();
            if (entry.Animation.Exists())
                entry.Animation.Node.Active = false;
        }
    }

    /// <summary>Destroys what belonged to the machine that is being left.</summary>
    public void CleanAnimations()
    {
        // Each animation has a parent of its own, which holds its place.
        foreach (var entry in _animations)
            entry.Animation.OrNull()?.Node.Parent?.Destroy();
        _animations.Clear();
        foreach (var entry in _cameras)
            entry.Camera.OrNull()?.Node.Destroy();
        _cameras.Clear();
        Array.Clear(_busy);
    }
}
