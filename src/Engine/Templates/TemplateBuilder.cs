/*
 * Builds a node tree from a template's JSON in two passes. BuildNode walks the text, makes nodes
 * and components, applies the node's own keys at once and sets the components' JSON aside in
 * _fields. Build fills the components afterwards, when the ids of the whole tree are known, so a
 * reference may point to a node that stands later in the text. A "template" key is first unfolded
 * into one merged object and opens a TemplateScope of its own. Faulty node keys and unknown
 * component or template names are reported through Complain, and building goes on.
 */
using System.Numerics;
using System.Text.Json.Nodes;

namespace Quillmarsh.Engine;

/// <summary>
/// Builds the node tree that a template's text describes: first every node and component, then their fields.
/// </summary>
internal sealed class TemplateBuilder
{
    private readonly string _name;
    /// <summary>
    /// The scope is kept with the fields because a "#" reference must be looked up among the ids of
    /// the text around its component, long after BuildNode has left that text.
    /// </summary>
    private readonly List<(Component Component, JsonObject Fields, TemplateScope Scope, string Place)> _fields = [];

    private TemplateBuilder(string name) => _name = name;

    public static Node Build(string name, JsonObject source)
    {
        var builder = new TemplateBuilder(name);
        var root = builder.BuildNode(source, parent: null, new TemplateScope(outer: null), place: "");
        foreach (var (component, fields, scope, place) in builder._fields)
            new ValueReader(name, scope).Fill(component, fields, place);
        return root;
    }

    // The innermost first, so that a change reaches whatever the templates between have added.
    private JsonObject Unfold(JsonObject source, string place)
    {
        // Recurses until a text names no template. If A uses B and B uses C, B is laid over C
        // first and A over that result, so A's "with" can reach nodes that B added.
        if ((string?)source["template"] is not { } nested)
            return source;
        if (Assets.TryLoad<Template>(nested) is { } template)
            return TemplateMerge.Over(Unfold(template.Source, place), source,
                (change, error) => Complain(change, place, error));
        Complain(source["template"], place, $"no template is called \"{nested}\"");
        // The node is still built from what its own text says.
        return source;
    }

    private Node BuildNode(JsonObject source, Node? parent, TemplateScope scope, string place)
    {
        // The node's id belongs to the text that names it, what lies inside a nested template to that one.
        var outer = scope;
        if (source.ContainsKey("template"))
        {
            source = Unfold(source, place);
            scope = new TemplateScope(outer);
        }

        // For {"id": "door"} without a name the node is called "door". Failing both, the root
        // takes the template's name.
        var name = (string?)source["name"] ?? (string?)source["id"] ?? (parent == null ? _name : "node");
        var node = new Node(name, attach: false, parent: null) { _building = true };
        if (parent != null)
            parent.Insert(node);
        // The first node built in a scope becomes its root; for a nested template that is the node
        // which holds it.
        scope.Root ??= node;
        if ((string?)source["id"] is { } id)
        {
            // With {"id": "door", "template": "gate"} the id is entered in the gate's scope and in
            // the outer one, and Inner leads from the node to the gate's scope, so that
            // "#door/lock" can find an id inside it. Without a nested template both scopes are the
            // same object and TryAdd changes nothing.
            scope.Ids[id] = node;
            outer.Ids.TryAdd(id, node);
            outer.Inner[node] = scope;
        }
        // Set before the keys are read, so that "layer" can replace it. Children are built after
        // the loop and so inherit the final value.
        node.Layer = parent?.Layer ?? 0;

        var here = $"{place}/{name}";
        foreach (var (key, value) in source)
        {
            // A few components begin with a small letter.
            var isComponent = key.Length > 0 && char.IsUpper(key[0]) || ComponentTypes.Find(key) != null;
            // A capitalised key goes this way even if no type has that name, so that the complaint
            // speaks of a component and not of a node key.
            if (isComponent)
                AddComponents(node, key, value, scope, here);
            else
                Place(node, key, value, here);
        }

        if (source["children"] is JsonArray children)
            foreach (var child in children)
                if (child is JsonObject inner)
                    BuildNode(inner, node, scope, here);
        return node;
    }

    private void AddComponents(Node node, string type, JsonNode? value, TemplateScope scope, string place)
    {
        if (value is JsonArray several)
        {
            // A list adds one component of the type for each entry.
            foreach (var one in several)
                AddComponents(node, type, one, scope, place);
            return;
        }
        // ComponentTypes also knows data assets, which cannot sit on a node, so finding the name
        // is not enough.
        if (ComponentTypes.Find(type) is not { } found || !typeof(Component).IsAssignableFrom(found))
        {
            Complain(value, place, $"no component is called \"{type}\"");
            return;
        }
        // Added whatever the value is; one that is not an object, such as true, leaves the
        // component with its defaults.
        var component = node.Add((Component)Activator.CreateInstance(found)!);
        if (value is JsonObject fields)
            _fields.Add((component, fields, scope, $"{place}.{type}"));
    }

    /// <summary>Gives the node what one of its own keys says.</summary>
    private void Place(Node node, string key, JsonNode? value, string place)
    {
        // Each key has its own try, so a bad one is reported and the node's other keys still
        // count. An array that is too short ends here too, as an ArgumentException.
        try
        {
            switch (key)
            {
                // These are used elsewhere or mean nothing to the node; they are named here so
                // that the default case does not report them.
                case "name" or "id" or "children" or "with" or "template" or "note":
                    break;
                case "active":
                    node.Active = (bool)value!;
                    break;
                case "layer":
                    var layer = Layers.Index((string)value!);
                    if (layer < 0)
                        throw new FormatException($"no layer is called \"{value}\"");
                    node.Layer = layer;
                    break;
                case "position":
                    node.LocalPosition = ValueReader.Vector(value!);
                    break;
                case "scale":
                    // One number scales all axes alike. For [2, 3] the missing z becomes 1, since
                    // Vector's usual 0 would flatten the node.
                    node.LocalScale = value is JsonArray ? ValueReader.Vector(value, z: 1) : new Vector3((float)value!);
                    break;
                case "angle":
                    node.LocalRotation = ValueReader.Rotation(value!);
                    break;
                case "at":
                    PlaceAt(node.AddBox(), (JsonArray)value!);
                    break;
                case "box":
                    BoxReader.Read(node.AddBox(), value!);
                    break;
                case "dock":
                    node.AddBox().Dock = ValueReader.Vector(value!).AsVector2();
                    node.MarkPlace();
                    break;
                default:
                    throw new FormatException($"nodes have no \"{key}\"");
            }
        }
        catch (Exception e) when (e is FormatException or InvalidOperationException
            or InvalidCastException or ArgumentException)
        {
            Complain(value, $"{place}.{key}", e.Message);
        }
    }

    // Upper left corner and size as drawings are measured: x to the right, y downwards, inside the parent's box.
    private static void PlaceAt(Box box, JsonArray at)
    {
        // The anchor is the parent's upper left corner and y grows upwards there, so y changes its
        // sign. The position is that of the pivot: [10, 20, 100, 40] with the pivot (0.5, 0.5)
        // gives x = 10 + 50 = 60 and y = -20 - 20 = -40.
        var x = (float)at[0]!;
        var y = (float)at[1]!;
        var width = (float)at[2]!;
        var height = (float)at[3]!;
        box.AnchorMin = Vector2.UnitY;
        box.AnchorMax = Vector2.UnitY;
        box.SizeDelta = new Vector2(width, height);
        box.AnchoredPosition = new Vector2(x + width * box.Pivot.X, -y - height * (1 - box.Pivot.Y));
    }

    private void Complain(JsonNode? value, string place, string error) =>
        Assets.Complain($"{TemplateText.PlaceOf(value) ?? _name}: {place.TrimStart('/')}: {error}");
}
