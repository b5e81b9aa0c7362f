using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Making, finding and measuring nodes.
public static partial class UITools
{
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
    public static string GetHierarchy(Node? obj)
    {
        if (obj == null)
            return "";
        return obj.Parent == null ? obj.Name : GetHierarchy(obj.Parent) + "\\" + obj.Name;
    }

    /// <summary>The topmost node above one.</summary>
    public static Node GetRoot(Node go) => go.Parent is { } parent ? GetRoot(parent) : go;

    /// <summary>True when the parent is the child itself, or above it.</summary>
    public static bool IsChild(Node? parent, Node? child) =>
        parent != null && child != null && (parent == child || child.IsBelow(parent));

    /// <summary>Calls a bindable operation on everything in the scene that has it.</summary>
    public static void Broadcast(string funcName, object? param = null)
    {
        foreach (var component in World.Root.GetAllBelow<Component>(includeHidden: true))
        {
            // A node hands the call to all of its components, so its first one is enough.
            if (component.Exists() && component.Node.Components[0] == component)
                component.Node.Send(funcName, param);
        }
    }

    /// <summary>The children that are shown and have a box.</summary>
    public static List<Node> GetChildList(Node target) =>
        [.. target.Children.ToArray().Where(child => child.ActiveInTree && child.Box != null)];

    /// <summary>The middle of a node's box in the world, wherever its pivot lies.</summary>
    public static Vector3 GetWidgetWorldPoint(Node target) =>
        target.ToWorld(new Vector3(target.Box?.Rect.Center ?? Vector2.Zero, 0));

    /// <summary>A point of the world as a node's box sees it.</summary>
    public static Vector3 GetWorldPointInWidget(Node target, Vector3 worldPoint) => target.ToLocal(worldPoint);

    /// <summary>The nearest component of a type, on a node or above it.</summary>
    public static T? FindInParents<T>(Node? go) where T : class => go.OrNull()?.GetAbove<T>();

    /// <summary>Takes a node from its parent at once, so that no layout counts it any more, and destroys it.</summary>
    public static void Destroy(Node? obj)
    {
        obj.OrNull()?.SetParent(parent: null);
        DestroyImmediate(obj);
    }

    /// <summary>Destroys a thing where it is, at the end of the frame.</summary>
    public static void DestroyImmediate(Entity? obj) => obj.Destroy();
}
