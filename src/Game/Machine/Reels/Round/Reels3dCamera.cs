using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The camera of drums and wheels; it draws only while a machine has them.</summary>
public sealed class Reels3dCamera : Component
{
    public static Reels3dCamera? instance;

    public Camera? _main;

    protected override void OnCreated()
    {
        instance = this;
        _main!.Enabled = false;
    }

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }

    /// <summary>The place of the interface that lies over a place on the reels, whatever kind they are.</summary>
    public static Vector3 ToUi(Vector3 onReels) =>
        instance.OrNull()?._main is { Enabled: true } reels && CameraLocator.instance.OrNull()?._ui is { } ui
            ? ui.ViewportToWorld(reels.WorldToViewport(onReels))
            : onReels;
}
