/*
 * Turns the JSON of a "box" key into writes on a Box that the caller has already added to its
 * node. Read takes the word "fill" or an object; for an object, the filling goes first and the
 * keys are then applied in the order of the text. A bad value or an unknown key throws, and what
 * was written before it stays on the box. TemplateBuilder catches the exception and reports it.
 */
using System.Numerics;
using System.Text.Json.Nodes;

namespace Quillmarsh.Engine;

/// <summary>
/// Reads a node's "box": "fill" for the parent's whole rectangle, or anchors, pivot, position and size.
/// </summary>
internal static class BoxReader
{
    public static void Read(Box box, JsonNode value)
    {
        if (value is JsonValue word)
        {
            if ((string?)word != "fill")
                throw new FormatException($"a box is \"fill\" or an object, not {word}");
            Fill(box);
            return;
        }
        var fields = value.AsObject();
        // Done ahead of the loop wherever the key stands, so {"size": [10, 20], "fill": true}
        // still ends with the size (10, 20) instead of zero.
        if ((bool?)fields["fill"] == true)
            Fill(box);
        foreach (var (key, part) in fields)
            switch (key)
            {
                case "fill":
                    break;
                case "anchor":
                    box.AnchorMin = Pair(part!);
                    box.AnchorMax = box.AnchorMin;
                    break;
                case "anchorMin":
                    box.AnchorMin = Pair(part!);
                    break;
                case "anchorMax":
                    box.AnchorMax = Pair(part!);
                    break;
                case "pivot":
                    box.Pivot = Pair(part!);
                    break;
                case "position":
                    box.AnchoredPosition = Pair(part!);
                    break;
                case "size":
                    box.SizeDelta = Pair(part!);
                    break;
                case "offsetMin":
                    box.OffsetMin = Pair(part!);
                    break;
                case "offsetMax":
                    box.OffsetMax = Pair(part!);
                    break;
                default:
                    throw new FormatException($"boxes have no \"{key}\"");
            }
    }

    private static void Fill(Box box)
    {
        box.AnchorMin = Vector2.Zero;
        box.AnchorMax = Vector2.One;
        box.AnchoredPosition = Vector2.Zero;
        box.SizeDelta = Vector2.Zero;
    }

    private static Vector2 Pair(JsonNode value)
    {
        // A third number is read but dropped: [3, 4, 9] gives (3, 4).
        var vector = ValueReader.Vector(value);
        return new Vector2(vector.X, vector.Y);
    }
}
