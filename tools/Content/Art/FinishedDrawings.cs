using System.Drawing;
using Quillmarsh.Engine;

namespace Quillmarsh.Content;

/// <summary>
/// Keeps the pixels of each drawing, so that a changed one does not make its whole atlas be drawn again.
/// </summary>
internal sealed class FinishedDrawings(string folder)
{
    /// <summary>The kept drawing if it was made with the same key, otherwise a new one.</summary>
    public Drawing Get(string name, float scale, string key, Func<Drawing> draw)
    {
        var path = Path.Combine(folder, $"{name}@{scale}x");
        if (File.Exists(path) && Read(path, name, key) is { } kept) return kept;
        var drawing = draw();
        OutputFolder.WriteWhole(path, Pack(drawing, key));
        return drawing;
    }

    private static byte[] Pack(Drawing drawing, string key)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(key);
        writer.Write(drawing.Size.Width);
        writer.Write(drawing.Size.Height);
        writer.Write(drawing.Area.X);
        writer.Write(drawing.Area.Y);
        writer.Write(drawing.Area.Width);
        writer.Write(drawing.Area.Height);
        writer.Write(PageWriter.Pack(drawing.Width, drawing.Height, drawing.Pixels));
        return bytes.ToArray();
    }

    private static Drawing? Read(string path, string name, string key)
    {
        var bytes = File.ReadAllBytes(path);
        using var reader = new BinaryReader(new MemoryStream(bytes));
        if (reader.ReadString() != key) return null;
        var size = new SizeF(reader.ReadSingle(), reader.ReadSingle());
        var area = new RectangleF(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
        var page = PageFile.Read(bytes.AsMemory((int)reader.BaseStream.Position));
        var pixels = new byte[page.Length];
        page.Unpack(pixels);
        return new Drawing(name, size, area, page.Width, page.Height, pixels);
    }
}
