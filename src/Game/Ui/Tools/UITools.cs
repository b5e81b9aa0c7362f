using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What windows and presentations do to whole trees of nodes.</summary>
public static partial class UITools
{
    /// <summary>Right outside the screen, at the height of captions.</summary>
    public static readonly Vector3 _offScreenTextPosRight = new(1700, 384, 0);
    public static readonly Vector3 _offScreenTextPosLeft = new(-700, 384, 0);

    /// <summary>Hands a whole tree to the camera of a layer.</summary>
    public static void SetLayer(Node go, int layer) => go.SetLayerInTree(layer);

    /// <summary>Puts everything drawn below a node, hidden things too, on one sorting layer.</summary>
    public static void SetSortingLayer(string val, Node? go)
    {
        foreach (var renderer in Drawn(go))
            renderer.SortingLayer = val;
        foreach (var group in go?.GetAllBelow<SortGroup>(includeHidden: true) ?? [])
            group.SortingLayer = val;
    }

    /// <summary>Gives everything drawn below a node one order.</summary>
    public static void SetOrderInLayer(int val, Node? go)
    {
        foreach (var renderer in Drawn(go))
            renderer.Order = val;
    }

    /// <summary>Lets a caption fly in to where it stands.</summary>
    public static Tween TweenTextInFromRight(Node text, float time, float delay, Action? onComplete)
    {
        GlobalSounds.Play(sounds => sounds._textWooshIn);
        var place = text.Position;
        text.Position = _offScreenTextPosRight;
        return Finish(text.MoveTo(place, time).Delay(delay).Ease(Ease.OutBack).Overshoot(1), onComplete);
    }

    /// <summary>Lets a caption fly out of the screen.</summary>
    public static Tween TweenTextOutLeft(Node text, float time, float delay, Action? onComplete)
    {
        GlobalSounds.Play(sounds => sounds._textWooshOut);
        return Finish(text.MoveTo(_offScreenTextPosLeft, time).Delay(delay).Ease(Ease.OutCubic), onComplete);
    }

    /// <summary>The first camera that shows a layer.</summary>
    public static Camera? FindCameraForLayer(int layer) =>
        World.Root.GetAllBelow<Camera>().Find(camera => camera.IsLive && ((camera.LayerMask >> layer) & 1) != 0);

    private static List<Renderer> Drawn(Node? go) => go?.GetAllBelow<Renderer>(includeHidden: true) ?? [];

    private static Tween Finish(Tween tween, Action? onComplete) =>
        onComplete == null ? tween : tween.OnDone(onComplete);
}
