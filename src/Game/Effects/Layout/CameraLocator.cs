/*
 * Holds the scene's cameras and publishes itself in a static field on creation, a later instance
 * replacing an earlier one, so that code such as FlexibleUICamera can reach them.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Finds the scene's cameras by what they show.</summary>
public class CameraLocator : Component
{
    public static CameraLocator? instance;

    public Camera? _bigText;
    public Camera? _ui;
    public Camera? _symbols;
    public Camera? _3DSceneBelow;
    public Camera? _3DSceneAbove;
    public Camera? _reels;
    public Camera? _reelsUnderlay;
    public Camera? _reelsOverlay;
    public Camera? _symbols2D;
    public Camera? _ui2D;

    protected override void OnCreated() => instance = this;
}
