using System.Text.Json.Nodes;

namespace Quillmarsh.Engine;

/// <summary>An object tree from a file, to be set into the scene as often as needed.</summary>
public sealed class Template
{
    private readonly JsonObject _source;
    private Node? _prototype;

    internal JsonObject Source => _source;

    internal Template(string name, JsonObject source)
    {
        Name = name;
        _source = source;
    }

    public string Name { get; }

    /// <summary>The tree as it was read: outside the scene, never active. Its components can be read as data.</summary>
    public Node Prototype => _prototype ??= TemplateBuilder.Build(Name, _source);

    /// <summary>A component of the tree's root, read without setting the tree into the scene.</summary>
    public T? Get<T>() where T : class => Prototype.Get<T>();

    /// <summary>Sets a copy into the scene: the whole tree is complete before the first "created" hook runs.</summary>
    public Node Spawn(Node? parent = null, bool keepWorldPlace = false) => Prototype.Clone(parent, keepWorldPlace);

    /// <summary>Sets copies of the root's children into the scene as root objects, in order.</summary>
    internal void SpawnChildren()
    {
        foreach (var child in Prototype.Children)
            child.Clone();
    }

    /// <summary>Reads a template's text. Mistakes are reported with the file, if it has one, and the line.</summary>
    public static Template? Parse(string name, string json, string? file = null)
    {
        if (TemplateText.Read(file ?? name, json) is { } source)
            return new Template(name, source);
        return null;
    }
}
