using System.Numerics;
using System.Runtime.Intrinsics;

namespace Quillmarsh.Engine;

public sealed partial class Painter
{
    /// <summary>A quad that several masks cut can grow to this many corners.</summary>
    private const int MaxCorners = 48;

    /// <summary>How far back a shape may join triangles of its own kind, if it overlaps nothing between.</summary>
    private const int LookBack = 24;

    private Vertex[] _vertices = new Vertex[4096];
    private ushort[] _indices = new ushort[6144];
    private ushort[] _sorted = new ushort[6144];
    private Batch[] _batches = new Batch[64];
    private DrawCall[] _calls = new DrawCall[64];
    private Run[] _runs = new Run[64];
    private int _vertexCount, _indexCount, _batchCount, _runCount;
    private bool _isReordered;

    /// <summary>Shapes of one kind, and which cells of a grid over the screen they touch.</summary>
    private struct Batch
    {
        public Texture? Texture;

        /// <summary>How often the texture is halved to suit its size on the screen.</summary>
        public int Halvings;

        public Shader Shader;
        public Material? Material;
        public bool Blends;
        public int Page;
        public int Count;
        public Vector256<ushort> Cells;
    }

    /// <summary>Indices that follow each other and belong to one batch.</summary>
    private record struct Run(int Batch, int First, int Count);

    internal void BeginFrame()
    {
        _vertexCount = 0;
        _indexCount = 0;
        _batchCount = 0;
        _runCount = 0;
        _isReordered = false;
        Edges.Clear();
    }

    internal DrawList Finish(Color background)
    {
        if (_calls.Length < _batchCount)
            _calls = new DrawCall[_batches.Length];
        var first = 0;
        for (var i = 0; i < _batchCount; i++)
        {
            ref var batch = ref _batches[i];
            _calls[i] = new DrawCall(batch.Texture?.Use() ?? 0, batch.Halvings, batch.Shader, batch.Material,
                batch.Blends, batch.Page, first, batch.Count);
            first += batch.Count;
        }
        var calls = _calls.AsSpan(0, _batchCount);
        var indices = _isReordered ? Sorted(calls) : _indices.AsSpan(0, _indexCount);
        return new DrawList(_vertices.AsSpan(0, _vertexCount), indices, calls, background);
    }

    private ReadOnlySpan<ushort> Sorted(ReadOnlySpan<DrawCall> calls)
    {
        if (_sorted.Length < _indexCount)
            _sorted = new ushort[_indices.Length];
        // The calls know the counts by now. From here on a batch's count is the place for its next index.
        for (var i = 0; i < calls.Length; i++)
            _batches[i].Count = calls[i].FirstIndex;
        foreach (ref readonly var run in _runs.AsSpan(0, _runCount))
        {
            ref var batch = ref _batches[run.Batch];
            _indices.AsSpan(run.First, run.Count).CopyTo(_sorted.AsSpan(batch.Count));
            batch.Count += run.Count;
        }
        return _sorted.AsSpan(0, _indexCount);
    }

    /// <summary>Room for the corners of one shape at the end of the list.</summary>
    private Span<Vertex> Reserve()
    {
        // A shape must lie on one page, since indices of 16 bits reach no further.
        var inPage = _vertexCount % DrawList.PageLength;
        if (inPage + MaxCorners > DrawList.PageLength)
            _vertexCount += DrawList.PageLength - inPage;
        if (_vertexCount + MaxCorners > _vertices.Length)
            Array.Resize(ref _vertices, Math.Max(_vertices.Length * 2, _vertexCount + MaxCorners));
        return _vertices.AsSpan(_vertexCount, MaxCorners);
    }

    /// <summary>Takes the shape whose corners were just written, if any of it can be seen.</summary>
    private void Take(int count, Texture? texture, int halvings, Shader shader, bool mayCover)
    {
        count = Clipped(count, out var min, out var max);
        if (count == 0)
            return;
        var covers = mayCover && count == 4 && _clip.IsOpen && !_adds && shader == Shader.Plain
            && (texture == null || texture.IsOpaque) && FillsScreen();
        if (covers)
            ForgetAllBehind();
        var batch = Join(texture, halvings, shader, covers, Cells(min, max));
        if (_indexCount + count * 3 > _indices.Length)
            Array.Resize(ref _indices, _indices.Length * 2);
        // Indices count from the start of the page, which is what the cast leaves.
        var first = (ushort)_vertexCount;
        var start = _indexCount;
        for (var i = 2; i < count; i++)
        {
            _indices[_indexCount++] = first;
            _indices[_indexCount++] = (ushort)(first + i - 1);
            _indices[_indexCount++] = (ushort)(first + i);
        }
        _vertexCount += count;
        var added = _indexCount - start;
        _batches[batch].Count += added;
        if (_runCount > 0 && _runs[_runCount - 1].Batch == batch)
            _runs[_runCount - 1].Count += added;
        else
            Add(ref _runs, ref _runCount, new Run(batch, start, added));
    }

    private int Join(Texture? texture, int halvings, Shader shader, bool covers, Vector256<ushort> cells)
    {
        var page = _vertexCount / DrawList.PageLength;
        for (var i = _batchCount - 1; i >= Math.Max(0, _batchCount - LookBack); i--)
        {
            ref var batch = ref _batches[i];
            if (batch.Texture == texture && batch.Halvings == halvings && batch.Shader == shader
                && batch.Material == _material && batch.Blends == !covers && batch.Page == page)
            {
                _isReordered |= i < _batchCount - 1;
                batch.Cells |= cells;
                return i;
            }
            if ((batch.Cells & cells) != Vector256<ushort>.Zero)
                break;
        }
        var added = new Batch
        {
            Texture = texture,
            Halvings = halvings,
            Shader = shader,
            Material = _material,
            Blends = !covers,
            Page = page,
            Cells = cells,
        };
        Add(ref _batches, ref _batchCount, added);
        return _batchCount - 1;
    }

    /// <summary>The cells of a grid of 16 x 16 over the screen that an area touches.</summary>
    private static Vector256<ushort> Cells(Vector2 min, Vector2 max)
    {
        var places = (Vector128.Create(min.X, min.Y, max.X, max.Y) + Vector128<float>.One) * 8;
        // First column, first row, last column, last row.
        var ends = Vector128.ConvertToInt32Native(
            Vector128.ClampNative(places, Vector128<float>.Zero, Vector128.Create(15f)));
        // A bit for each column from the first to the last, alike in every row.
        var columns = Vector256.Create((ushort)((2 << ends[2]) - (1 << ends[0])));
        var rows = Vector256<ushort>.Indices;
        var fromFirst = Vector256.GreaterThanOrEqual(rows, Vector256.Create((ushort)ends[1]));
        var toLast = Vector256.LessThanOrEqual(rows, Vector256.Create((ushort)ends[3]));
        return columns & fromFirst & toLast;
    }

    /// <summary>True when the four corners just written are an upright rectangle that leaves no pixel free.</summary>
    private bool FillsScreen()
    {
        var corners = _vertices.AsSpan(_vertexCount, 4);
        foreach (ref readonly var corner in corners)
            if (Math.Abs(corner.X) < corner.W * 0.999f || Math.Abs(corner.Y) < corner.W * 0.999f)
                return false;
        // They go round: corner 2 lies across from corner 0, and corner 3 above or below it.
        var spansWidth = (corners[0].X < 0) != (corners[2].X < 0);
        var spansHeight = (corners[0].Y < 0) != (corners[2].Y < 0);
        var isUpright = (corners[0].X < 0) == (corners[3].X < 0);
        return spansWidth && spansHeight && isUpright;
    }

    private void ForgetAllBehind()
    {
        var corners = _vertices.AsSpan(_vertexCount, 4);
        corners.CopyTo(_vertices);
        _vertexCount = 0;
        _indexCount = 0;
        _batchCount = 0;
        _runCount = 0;
        _isReordered = false;
    }

    private static void Add<T>(ref T[] items, ref int count, in T item)
    {
        if (count == items.Length)
            Array.Resize(ref items, count * 2);
        items[count++] = item;
    }
}
