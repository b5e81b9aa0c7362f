using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Places the paytable's things as drawings are measured: from the parent's upper left corner.</summary>
internal static class PaytablePlaces
{
    public static void Put(this Node node, float x, float y, float width, float height)
    {
        // A stretched picture shows seams where its edges lie between two pixels.
        x = MathF.Round(x);
        y = MathF.Round(y);
        width = MathF.Round(width);
        height = MathF.Round(height);
        var box = node.AddBox();
        box.AnchorMin = Vector2.UnitY;
        box.AnchorMax = Vector2.UnitY;
        box.SizeDelta = new(width, height);
        box.AnchoredPosition = new(x + width / 2, -y - height / 2);
    }

    /// <summary>A new picture, as large as fits into a place.</summary>
    public static Picture PutPicture(this Node parent, Sprite? sprite, float x, float y, float width, float height)
    {
        var picture = new Node("picture", parent) { Layer = parent.Layer }.Add<Picture>();
        picture.Sprite = sprite;
        picture.KeepAspect = true;
        picture.Enabled = sprite != null;
        picture.Node.Put(x, y, width, height);
        return picture;
    }

    /// <summary>
    /// Makes copies of a template, side by side and centred in a band of the parent, each at most
    /// <paramref name="widest"/> wide.
    /// </summary>
    public static List<T> Shelve<T>(this Node parent, Template template, int count, float y, float height,
        float widest, float gap = 12) where T : class
    {
        // Each copy takes its gap with it, and that of the last one may lie outside.
        var room = parent.Box!.Width + gap;
        var width = Math.Min(widest, MathF.Floor(room / count - gap));
        var left = (room - count * (width + gap)) / 2;
        var made = new List<T>();
        for (var i = 0; i < count; i++)
        {
            var node = template.Spawn(parent);
            node.Put(left + i * (width + gap), y, width, height);
            made.Add(node.Get<T>()!);
        }
        return made;
    }
}
