using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What windows and presentations do to whole trees of nodes.</summary>
public static class UITools
{
    /// <summary>Right outside the screen, at the height of captions.</summary>
    public static readonly Vector3 _offScreenTextPosRight = new(1700, 384, 0);
    public static readonly Vector3 _offScreenTextPosLeft = new(-700, 384, 0);

    /// <summary>Hands a whole tree to the camera of that layer.</summary>
    public static void SetLayer(Node go, int layer) => go.SetLayerInTree(layer);

    /// <summary>Puts everything drawn below a node, hidden things too, on one sheet.</summary>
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
        World.Root.GetAllBelow<Camera>().Find(camera => camera.IsLive && (camera.LayerMask >> layer & 1) != 0);

    /// <summary>A new empty node at its parent's place.</summary>
    public static Node AddChild(Node? parent)
    {
        var child = new Node("child", parent);
        if (parent?.Box != null)
            child.AddBox().SizeDelta = Vector2.Zero;
        return child;
    }

    /// <summary>A template's copy at its parent's place.</summary>
    public static Node? AddChild(Node? parent, Template? template) => SceneUtils.InstantiateAsChild(template, parent);

    /// <summary>The names from the root down, joined by backslashes.</summary>
    public static string GetHierarchy(Node? obj) =>
        obj == null ? "" : obj.Parent is { } parent ? GetHierarchy(parent) + "\\" + obj.Name : obj.Name;

    /// <summary>The topmost node above one.</summary>
    public static Node GetRoot(Node go) => go.Parent is { } parent ? GetRoot(parent) : go;

    /// <summary>True when one is the other, or above it.</summary>
    public static bool IsChild(Node? parent, Node? child) => parent != null && child != null && (parent == child || child.IsBelow(parent));

    /// <summary>Calls a bindable operation on everything in the scene that has it.</summary>
    public static void Broadcast(string funcName, object? param = null)
    {
        foreach (var component in World.Root.GetAllBelow<Component>(includeHidden: true))
            if (component.Exists() && component.Node.Components[0] == component)
                component.Node.Send(funcName, param);
    }

    /// <summary>The children that are shown and have a box.</summary>
    public static List<Node> GetChildList(Node target) => [.. target.Children.ToArray().Where(child => child is { ActiveInTree: true, Box: not null })];

    /// <summary>The middle of a node's box in the world, wherever its pivot lies.</summary>
    public static Vector3 GetWidgetWorldPoint(Node target) => target.ToWorld(new Vector3(target.Box?.Rect.Center ?? Vector2.Zero, 0));

    /// <summary>Shows or hides a node; one that would stay empty because all its children are hidden is shown with them.</summary>
    public static void SetActive(Node? go, bool state, bool compatibilityMode = true)
    {
        if (!go.Exists())
            return;
        go.Active = state;
        var children = go.Children.ToArray();
        if (state && compatibilityMode && !children.Any(child => child.Active))
            foreach (var child in children)
                SetActive(child, true);
    }

    /// <summary>Shows or hides the children and not the node.</summary>
    public static void SetActiveChildren(Node go, bool state)
    {
        foreach (var child in go.Children.ToArray())
            child.Active = state;
    }

    private static List<Renderer> Drawn(Node? go) => go?.GetAllBelow<Renderer>(includeHidden: true) ?? [];

    private static Tween Finish(Tween tween, Action? onComplete) => onComplete == null ? tween : tween.OnDone(onComplete);

    /// <summary>Called each frame, lets a group fade in or out within so many seconds; only one that is to be seen takes clicks.</summary>
    public static void FadeTowards(this Group group, bool isSeen, float seconds) =>
        (group.BlocksPointer, group.Alpha) = (isSeen, Math.Clamp(group.Alpha + (isSeen ? Time.Delta : -Time.Delta) / seconds, 0, 1));
}
