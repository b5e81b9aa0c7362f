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
    public static Vector3 ToUi(Vector3 onReels)
    {
        var reels = instance.OrNull()?._main;
        var ui = CameraLocator.instance.OrNull()?._ui;
        if (reels?.Enabled != true || ui == null)
            return onReels;
        return ui.ViewportToWorld(reels.WorldToViewport(onReels));
    }
}
