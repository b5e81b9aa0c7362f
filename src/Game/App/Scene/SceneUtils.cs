using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Small operations on scene objects and colours.</summary>
public static class SceneUtils
{
    /// <summary>Sets a copy under a parent, at its origin and at scale one.</summary>
    public static Node? InstantiateAsChild(Template? template, Node? parent)
    {
        var child = template?.Spawn(parent);
        if (child == null) return null;
        child.LocalPosition = Vector3.Zero;
        child.LocalScale = Vector3.One;
        return child;
    }

    /// <summary>Destroys the nodes of all components that still exist, and empties the list.</summary>
    public static void DestroyGameObjects<T>(List<T>? list) where T : Component
    {
        if (list == null) return;
        foreach (var component in list)
            if (component.Exists())
                component.Node.Destroy();
        list.Clear();
    }

    /// <summary>Sends every animation of a tree back to the start of its clip.</summary>
    public static void RewindSkeletonAnimations(Node? obj)
    {
        foreach (var animator in Below<Animator>(obj))
        {
            animator.Speed = 1;
            animator.ClipTime = 0;
        }
    }

    /// <summary>Stops every particle effect of a tree and takes its particles away.</summary>
    public static void RewindParticleSystems(Node? obj)
    {
        foreach (var particles in Below<Particles>(obj))
        {
            particles.Stop();
            particles.Clear();
        }
    }

    /// <summary>Shows or hides a component's node; false when there is none.</summary>
    public static bool SafeSetStatus(Component? component, bool status)
    {
        if (!component.Exists()) return false;
        component.Node.Active = status;
        return true;
    }

    public static void SetText(Label? label, string text)
    {
        if (label.Exists()) label.Text = text;
    }

    /// <summary>Six hexadecimal digits; alpha is left out.</summary>
    public static string RgbToHex(Color color) => $"{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}";

    public static Color HexToRgb(string hex) =>
        Color.TryParse(hex.AsSpan(0, 6), out var color) ? color : throw new FormatException($"{hex} is no colour");

    /// <summary>How many letters must be added, dropped or changed to turn one text into the other.</summary>
    public static int ComputeDistance(string s, string t) => LevenshteinDistance.Compute(s, t);

    /// <summary>How alike two texts are, from 0 to 1.</summary>
    public static float GetSimilarity(string a, string b)
    {
        var longer = Math.Max(a.Length, b.Length);
        return longer == 0 ? 1 : 1 - (float)ComputeDistance(a, b) / longer;
    }

    private static List<T> Below<T>(Node? obj) where T : class =>
        obj.Exists() ? obj.GetAllBelow<T>(includeHidden: true) : [];

    private static int Byte(float part) => (int)Math.Round(Math.Clamp(part, 0, 1) * 255);
}
