using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Clips the art below it to a symbol's frame, for every camera that shows it.</summary>
public sealed class SymbolMask : Component
{
    private static int[] _lastMaskIdPerReel = new int[SlotMachineModel.MAX_REELS];

    public float _width;
    public float _height;

    /// <summary>A convex outline in place of the rectangle.</summary>
    public Vector2[]? _customMaskShape;

    /// <summary>Masks that always take this one's id.</summary>
    public SymbolMask[] _childMasks = [];

    /// <summary>Particles that are clipped too, wherever in the tree they hang.</summary>
    public List<Particles> _maskedParticleSystems = [];

    /// <summary>
    /// Tells the mask from its neighbours: a single bit, one of four on even reels and of four others on odd ones.
    /// Nothing is drawn by it.
    /// </summary>
    public int _uniqueId { get; private set; } = 1;

    /// <summary>The id for the next symbol that enters a reel.</summary>
    public static int GetMaskIdForReel(int reelId)
    {
        var row = _lastMaskIdPerReel[reelId % _lastMaskIdPerReel.Length]++;
        return GetMaskIdForCell(reelId, row);
    }

    /// <summary>The id of a cell at rest.</summary>
    public static int GetMaskIdForCell(int reelId, int row) => 1 << (reelId % 2 * 4 + (row & 3));

    protected override void OnCreated() => CreateMask(_width, _height);

    /// <summary>Begins to clip; a mask that has its shape keeps it.</summary>
    public void CreateMask(float width, float height)
    {
        var mask = Node.Require<Mask>();
        var x = width / 2;
        var y = height / 2;
        mask.Shape = _customMaskShape ?? mask.Shape ?? [new(-x, -y), new(x, -y), new(x, y), new(-x, y)];
        foreach (var particles in _maskedParticleSystems)
            particles.OrNull()?.MaskProvider = mask;
    }

    /// <summary>Gives the mask and its child masks another id.</summary>
    public void SetUniqueId(int id)
    {
        if (id == _uniqueId)
            return;
        _uniqueId = id;
        foreach (var child in _childMasks)
            child.SetUniqueId(id);
    }
}
