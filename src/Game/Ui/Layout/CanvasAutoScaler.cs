using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Lays a node's box on the design screen as its camera shows it: in the middle of a larger one, or at the edge that
/// the box is docked to.
/// </summary>
public class CanvasAutoScaler : Component
{
    public enum CameraSelect
    {
        None = 0,
        Ui = 1,
        Reels = 2,
    }

    public bool _setPosition = true;
    public bool _setDimensions = true;
    public bool _setScale = true;

    /// <summary>False leaves the box as it is until <see cref="SetSizeFromSpriteCamera"/> is called.</summary>
    public bool _setCamera = true;
    public CameraSelect _camera = CameraSelect.Ui;

    /// <summary>Raised once, when the box has its size.</summary>
    public event Action? _onInitialized;

    public bool IsInitialized { get; private set; }

    protected override void OnCreated()
    {
        if (Node.Box == null || !CameraLocator.instance.Exists())
            return;
        FollowCamera();
        IsInitialized = true;
        _onInitialized.Raise();
    }

    protected override void OnEnabled() => Stage.Resized += FollowCamera;

    protected override void OnDisabled() => Stage.Resized -= FollowCamera;

    /// <summary>Takes the size and place of what the camera shows now.</summary>
    public void SetSizeFromSpriteCamera()
    {
        var camera = _camera == CameraSelect.Reels
            ? CameraLocator.instance.OrNull()?._reels
            : CameraLocator.instance.OrNull()?._ui;
        if (!camera.Exists() || Node.Box is not { } box)
            return;
        var designScreen = Rect.FromCenter(camera.WorldRect.Center + box.Dock * Stage.Margin,
            camera.WorldRect.Size / Stage.Spread);
        if (_setScale)
            Node.LocalScale = Vector3.One;
        if (_setDimensions)
            box.Size = designScreen.Size;
        if (_setPosition)
            Node.Position = new Vector3(designScreen.Min + designScreen.Size * box.Pivot, Node.Position.Z);
    }

    private void FollowCamera()
    {
        if (_setCamera)
            SetSizeFromSpriteCamera();
    }
}
