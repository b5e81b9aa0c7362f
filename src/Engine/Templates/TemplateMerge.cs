/*
 * Merges two template texts before any node is built, so that TemplateBuilder reads one plain
 * object. Over copies the nested text and applies the outer keys to that copy in their order:
 * children are appended, "with" reaches named inner nodes through Find and Into, and the other
 * keys go through Set. Neither input is changed, which matters because a template's source is used
 * again wherever it is nested.
 */
using System.Text.Json.Nodes;

namespace Quillmarsh.Engine;

/// <summary>Lays what a template says of a nested one over the nested one's own text.</summary>
internal static class TemplateMerge
{
    /// <summary>Fields replace fields, objects are merged, children are added behind the nested ones.</summary>
    public static JsonObject Over(JsonObject nested, JsonObject outer, Action<JsonNode?, string> complain)
    {
        var merged = (JsonObject)nested.DeepClone();
        foreach (var (key, value) in outer)
            switch (key)
            {
                case "template":
                    break;
                case "children" when merged["children"] is JsonArray children && value is JsonArray added:
                    // Cloned because a JsonNode can have only one parent and Add throws for one
                    // that has.
                    foreach (var child in added)
                        children.Add(child?.DeepClone());
                    break;
                case "with" when value is JsonObject changes:
                    // Targets are sought in the merged copy, so children added by an earlier
                    // "children" key are found too.
                    foreach (var (target, change) in changes)
                        if (Find(merged, target.TrimStart('#')) is { } found && change is JsonObject fields)
                            Into(found, fields);
                        else
                            complain(change, $"with: nothing inside is called \"{target}\"");
                    break;
                default:
                    Set(merged, key, value);
                    break;
            }
        return merged;
    }

    private static void Into(JsonObject target, JsonObject fields)
    {
        // "children" has no special case here: a list in a change replaces the one that was there.
        foreach (var (key, value) in fields)
            Set(target, key, value);
    }

    private static void Set(JsonObject target, string key, JsonNode? value)
    {
        // {"size": 2} over {"size": 1, "color": "red"} keeps the color. A null is stored as a
        // value and does not remove the key.
        if (value is JsonObject fields && target[key] is JsonObject own)
            Into(own, fields);
        else
            target[key] = value?.DeepClone();
    }

    // By id or by path of names.
    private static JsonObject? Find(JsonObject node, string target)
    {
        // The whole text is tried as an id at any depth first. Only then is it split into names,
        // which start at the node's children; the first child with a matching name is taken.
        if (ById(node, target) is { } found)
            return found;
        foreach (var part in target.Split('/'))
        {
            JsonObject? next = null;
            if (node["children"] is JsonArray children)
                foreach (var child in children)
                    if (child is JsonObject candidate && (string?)candidate["name"] == part)
                        next ??= candidate;
            if (next == null)
                return null;
            node = next;
        }
        return node;
    }

    private static JsonObject? ById(JsonObject node, string id)
    {
        if ((string?)node["id"] == id)
            return node;
        if (node["children"] is JsonArray children)
            foreach (var child in children)
                if (child is JsonObject candidate && ById(candidate, id) is { } found)
                    return found;
        return null;
    }
}
