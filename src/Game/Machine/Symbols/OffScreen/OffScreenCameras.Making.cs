/*
 * Makes what a win needs off the screen: an animation in a slot of its own, and a camera that
 * shows it over the winning cell. PlayAnimation calls Create only when no kept animation matches
 * the cell's symbol, source, scale and tall height, and then runs CameraFor and Aim for each win.
 * Slots, animations and cameras are kept between spins, and CleanAnimations gives them up
 * together.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class OffScreenCameras
{
    private static Color _paylineColor
    {
        get
        {
            var theme = SlotMachine.instance.OrNull()?._themeConfig;
            return theme?._useCustomPaylinesColor == true ? theme._customPaylinesColor : Color.White;
        }
    }

    /// <summary>
    /// Null means that nothing was made, and PlayAnimation then returns false so that the cell
    /// keeps its still art. A custom animation goes before any template.
    /// </summary>
    private SymbolEntry? Create(ReelSymbol cell, AnimationSource source, SymbolAnimation? customAnim)
    {
        var template = source == AnimationSource.Expanding
            ? cell._SpriteData?._expandingSymbolAnimation
            : cell._SpriteData?.GetAnimationPrefab(cell._ReelId);
        if (customAnim == null && template == null)
        {
            Logger.LogError("No animation associated with symbol: " + cell._SymbolValue);
            return null;
        }
        // Heights count from 1 and the array from 0, so a symbol 3 cells tall takes variants[2]. A
        // height beyond the array keeps the template chosen above.
        if (cell._TallSymbolHeight > 0 && cell._SpriteData?._dynamicHeightTallSymbols is { } variants
            && cell._TallSymbolHeight <= variants.Length)
            template = variants[cell._TallSymbolHeight - 1];
        var slot = Array.IndexOf(_busy, false);
        if (slot < 0)
        {
            Logger.LogError("Add symbol animation position to list.");
            return null;
        }
        // Taken only after both early returns, so a failed call uses up no slot. It stays taken
        // while the animation is kept, even when hidden.
        _busy[slot] = true;

        // The holder carries place and scale, so the art below it can sit at zero and scale one.
        // With slots 3000 apart, slot 2 lies at x = 6000.
        var holder = new Node("win " + slot, _animationsRoot)
        {
            LocalScale = SlotMachine.instance!._reelsHolder!.LocalScale * new Vector3(cell.WinScale, 1),
            LocalPosition = new Vector3(slot * _slotDistance, 0, 0),
        };
        var made = customAnim != null ? customAnim.Node.Clone(holder) : template!.Spawn(holder);
        made.LocalPosition = Vector3.Zero;
        made.LocalScale = Vector3.One;
        made.SetLayerInTree(Layers.offScreenSymbolsLayerMask);
        var animation = made.Get<SymbolAnimation>()!;
        var frame = AddFrame(cell, source, made);
        return new SymbolEntry(cell._SymbolValue, source, Math.Max(cell._TallSymbolHeight, 0), animation, frame)
        {
            Scale = cell.WinScale,
        };
    }

    // A frame of light around the winning cell, in the payline's colour.
    private static FrameAnimation? AddFrame(ReelSymbol cell, AnimationSource source, Node made)
    {
        var theme = SlotMachine.instance!._themeConfig!;
        var template = source == AnimationSource.Expanding || cell._TallPos >= 0
            ? theme._fxTallSymbolFramePrefab
            : theme._fxSymbolFramePrefab;
        if (template == null || cell._SymbolValue == SymbolValue.Hi_Scatter)
            return null;
        var frame = template.Spawn(made);
        // Nearer the camera than the art, as cameras stand at a lower z and look towards it.
        frame.LocalPosition = new Vector3(0, 0, -150);
        frame.SetLayerInTree(made.Layer);
        frame.Get<ColorableObject>()?._color = _paylineColor;
        return frame.Get<FrameAnimation>();
    }

    /// <summary>
    /// A cell keeps one camera for all its wins; PauseAnimation only switches it off, so it must be
    /// switched on again here.
    /// </summary>
    private CameraEntry CameraFor(ReelSymbol cell)
    {
        var entry = _cameras.Find(known => known.Symbol == cell);
        if (entry == null)
        {
            var camera = _cameraTemplate!.Spawn(_animationsRoot).Get<Camera>()!;
            camera.Zoom = _zoomFactor;
            entry = new CameraEntry(camera, cell);
            _cameras.Add(entry);
        }
        entry.Camera.Node.Active = true;
        return entry;
    }

    private void Aim(CameraEntry entry, ReelSymbol cell, AnimationSource source, SymbolAnimation animation)
    {
        var visible = ReelManagerView.instance!.GetSymbols(cell._ReelId, includeExtra: false)!;
        // Rows count downwards but pieces from the bottom. Piece 0 of a 3-cell symbol in row 1
        // gives bottomRow 1 and topRow -1, so it overhangs the window and is drawn below the
        // reels' frame.
        var bottomRow = cell._SymbolVisibleId + cell._TallPos;
        var topRow = bottomRow - cell._TallSymbolHeight + 1;
        var overhangs = cell._AttachedTallSymbol.Exists() && (topRow < 0 || bottomRow >= visible.Length);
        entry.Camera.Depth = cell._SpriteData!._offscreenCameraDepthOffset
            + (overhangs ? _SYMBOLS_CAMERA_DEPTH : _REELS_CAMERA_DEPTH);

        // Tall art is centred on the whole symbol, so its node is the anchor rather than the
        // cell's.
        var anchor = cell._AttachedTallSymbol.OrNull()?.Node ?? cell._symbolRoot!;
        var middle = source == AnimationSource.Expanding ? visible[visible.Length / 2]._symbolRoot : null;
        if (SlotMachine.instance!._themeConfig!._reelsHolderAnimates)
        {
            var follower = entry.Camera.Node.Require<OffScreenCameraUpdatePosition>();
            follower._offScreenSymbol = animation.Node.Position;
            follower._symbol = anchor;
            follower._midSymbol = middle;
            follower._cameraOffset = _camOffset;
            // Placed at once, so the camera doesn't wait for its next update to stand right.
            follower.Place();
            return;
        }
        entry.Camera.Get<OffScreenCameraUpdatePosition>().Destroy();
        entry.Camera.Node.Position = OffScreenCameraUpdatePosition.PlaceFor(animation.Node.Position,
            anchor, middle, _camOffset);
    }
}
