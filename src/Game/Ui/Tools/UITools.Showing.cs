using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Showing and hiding.
public static partial class UITools
{
    /// <summary>Shows a node; if asked, with its children too, when it would stay empty without them.</summary>
    public static void Activate(Node t, bool compatibilityMode = false)
    {
        t.Active = true;
        var children = t.Children.ToArray();
        if (compatibilityMode && !children.Any(child => child.Active))
            foreach (var child in children)
                Activate(child, compatibilityMode: true);
    }

    /// <summary>Hides a node.</summary>
    public static void Deactivate(Node t) => t.Active = false;

    /// <summary>Shows or hides a node that may be gone.</summary>
    public static void SetActive(Node? go, bool state, bool compatibilityMode = true)
    {
        if (!go.Exists())
            return;
        if (state)
            Activate(go, compatibilityMode);
        else
            Deactivate(go);
    }

    /// <summary>Shows or hides a node that may be gone, and leaves its children as they are.</summary>
    public static void SetActiveSelf(Node? go, bool state) => SetActive(go, state, compatibilityMode: false);

    /// <summary>Shows or hides the children and not the node.</summary>
    public static void SetActiveChildren(Node go, bool state)
    {
        foreach (var child in go.Children.ToArray())
            SetActiveSelf(child, state);
    }

    /// <summary>The component exists, is enabled, and nothing above it is hidden.</summary>
    public static bool IsActive(Component? mb) => mb.Exists() && GetActive(mb.Node) && mb.Enabled;

    /// <summary>The node exists, and neither it nor anything above it is hidden.</summary>
    public static bool GetActive(Node? go) => go.Exists() && go.ActiveInTree;

    /// <summary>Called each frame, lets a group fade in or out; only one that is to be seen takes clicks.</summary>
    public static void FadeTowards(this Group group, bool isSeen, float seconds)
    {
        group.BlocksPointer = isSeen;
        group.Alpha = Math.Clamp(group.Alpha + (isSeen ? Time.Delta : -Time.Delta) / seconds, 0, 1);
    }
}
