using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    /// <summary>Puts a tree on the named layer, unless its top is there already.</summary>
    public static void ChangeLayer(Node gameObj, string layerName) =>
        ChangeLayer(gameObj, Engine.Layers.Index(layerName), force: false);

    /// <summary>Puts a tree on a layer; unforced, a tree whose top is there already stays as it is.</summary>
    public static void ChangeLayer(Node gameObj, int layer, bool force)
    {
        if (force || gameObj.Layer != layer) gameObj.SetLayerInTree(layer);
    }

    public static void ChangeLayersRecursively(Node trans, string name) =>
        trans.SetLayerInTree(Engine.Layers.Index(name));

    /// <summary>The node at that path, else the first of that name anywhere below.</summary>
    public static Node? FindDeepChild(Node aParent, string aName) => aParent.Find(aName) ?? aParent.FindDeep(aName);

    public static T GetOrAddComponent<T>(Node child) where T : Component, new() => child.Require<T>();
    public static T GetOrAddComponent<T>(Component child) where T : Component, new() => child.Node.Require<T>();
}
