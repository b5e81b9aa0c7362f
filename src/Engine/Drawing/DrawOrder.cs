/*
 * Flattens the node tree into an array of renderers and walks it from back to front for a camera.
 * Refresh has to run before Paint: it rebuilds the lists if World.OrderVersion has changed,
 * updates keys and layers, sorts an array of indices where needed and works out the fades of
 * groups. Paint then serves one camera, and makes the clips of masks anew because they depend on
 * that camera's matrix.
 */
using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>
/// The scene's renderers from back to front. It is made anew only when the tree has changed, and sorted when a depth
/// has.
/// </summary>
internal sealed class DrawOrder
{
    private readonly List<Group> _groups = [];
    private readonly List<int> _groupAbove = [];
    private readonly List<Mask> _masks = [];
    private readonly List<int> _maskAbove = [];
    private readonly List<Camera> _cameras = [];
    private Entry[] _entries = new Entry[256];
    private SortKey[] _keys = new SortKey[256];
    private int[] _sorted = new int[256];
    private float[] _fades = new float[16];
    private Clip[] _clips = new Clip[16];
    private int _count;
    private int _version = -1;

    /// <summary>
    /// Group and Mask are indices into _groups and _masks, or -1 for none. Layer is a single bit,
    /// or 0 while the renderer is disabled, so that no camera's layers match it.
    /// </summary>
    private record struct Entry(Renderer Renderer, SortKey Key, int Group, int Mask, uint Layer);

    /// <summary>What holds for all below a node.</summary>
    private record struct Above(int Group, int Mask, SortGroup? Sort);

    public List<Camera> Cameras => _cameras;

    /// <summary>Brings order, depths, fades and layers up to date for this frame.</summary>
    public void Refresh()
    {
        var isNew = _version != World.OrderVersion;
        if (isNew)
            Collect();
        // After a rebuild _sorted still holds indices for the old entries, so a sort is due even
        // if no depth has changed.
        var isSorted = !isNew;
        for (var i = 0; i < _count; i++)
        {
            ref var entry = ref _entries[i];
            var node = entry.Renderer.Node;
            // Collect leaves the depth out of the key; it is put in here each frame, from the z
            // translation of the world matrix.
            var key = entry.Key.AtDepth(node.WorldMatrix.M43);
            isSorted &= key.Main == entry.Key.Main;
            entry.Key = key;
            entry.Layer = entry.Renderer.Enabled ? 1u << node.Layer : 0;
        }
        if (!isSorted)
            Sort();
        FindFades();
        SortCameras();
    }

    /// <summary>Hands all that a camera shows to the painter, back to front.</summary>
    public void Paint(Painter painter, uint layers, in Matrix4x4 worldToClip)
    {
        FindClips(painter, worldToClip);
        foreach (var index in _sorted.AsSpan(0, _count))
        {
            ref readonly var entry = ref _entries[index];
            if ((entry.Layer & layers) == 0)
                continue;
            var renderer = entry.Renderer;
            var color = renderer.Color * renderer.Tint;
            if (entry.Group >= 0)
                color.A *= _fades[entry.Group];
            if (color.A <= 0)
                continue;
            var clip = entry.Mask < 0 ? Clip.Screen : _clips[entry.Mask];
            // A renderer's own mask narrows the clip it has from the tree, for this renderer
            // alone.
            if (renderer.MaskProvider.Exists())
                clip = ClipMaker.Inside(renderer.MaskProvider, clip, painter.Edges, worldToClip);
            if (clip.IsEmpty)
                continue;
            painter.BeginRenderer(renderer, color, clip);
            renderer.Draw(painter);
        }
    }

    private void Collect()
    {
        _version = World.OrderVersion;
        _count = 0;
        _groups.Clear();
        _groupAbove.Clear();
        _masks.Clear();
        _maskAbove.Clear();
        _cameras.Clear();
        Collect(World.Root, new Above(Group: -1, Mask: -1, Sort: null));
        // The size follows _entries, which doubles: with 300 renderers it has grown from 256 to
        // 512. Nothing is copied over, since Sort refills both arrays.
        if (_keys.Length < _count)
        {
            _keys = new SortKey[_entries.Length];
            _sorted = new int[_entries.Length];
        }
        if (_fades.Length < _groups.Count)
            _fades = new float[_groups.Count * 2];
        if (_clips.Length < _masks.Count)
            _clips = new Clip[_masks.Count * 2];
        // Drops references to renderers left over from a longer list, which would otherwise stay
        // in memory.
        Array.Clear(_entries, _count, _entries.Length - _count);
    }

    /// <summary>
    /// Above is a struct passed by value, so what a node changes in it reaches its descendants but
    /// not its siblings.
    /// </summary>
    private void Collect(Node node, Above above)
    {
        var first = _count;
        foreach (var component in node.Components)
            switch (component)
            {
                case Renderer renderer:
                    if (_count == _entries.Length)
                        Array.Resize(ref _entries, _count * 2);
                    _entries[_count++].Renderer = renderer;
                    break;
                case Group group:
                    _groups.Add(group);
                    _groupAbove.Add(above.Group);
                    above.Group = _groups.Count - 1;
                    break;
                case Mask mask:
                    _masks.Add(mask);
                    _maskAbove.Add(above.Mask);
                    above.Mask = _masks.Count - 1;
                    break;
                case SortGroup sort:
                    above.Sort = sort;
                    break;
                case Camera camera:
                    _cameras.Add(camera);
                    break;
            }
        // Only now, since a group or mask also holds for renderers that stand before it on the same node.
        for (var i = first; i < _count; i++)
        {
            ref var entry = ref _entries[i];
            // The nearest sort group replaces the renderer's sorting layer but adds to its order:
            // 10 on the group and 3 on the renderer give 13.
            var sheet = SortingLayers.Index(above.Sort?.SortingLayer ?? entry.Renderer.SortingLayer);
            var order = entry.Renderer.Order + (above.Sort?.Order ?? 0);
            // The place in the tree goes into the key because Array.Sort keeps no order among
            // equal keys.
            entry.Key = SortKey.Of(sheet, order, i);
            entry.Group = above.Group;
            entry.Mask = above.Mask;
        }
        foreach (var child in node.Children)
            if (child.ActiveInTree)
                Collect(child, above);
    }

    private void Sort()
    {
        for (var i = 0; i < _count; i++)
        {
            _keys[i] = _entries[i].Key;
            _sorted[i] = i;
        }
        // Sorting the keys moves the indices along with them, while the entries stay put. The keys
        // then no longer line up with _entries, so each sort starts by copying them again.
        Array.Sort(_keys, _sorted, 0, _count);
    }

    private void SortCameras()
    {
        // An insertion sort, cheap when the order has hardly changed. The strict comparison leaves
        // cameras of equal depth as they were.
        for (var i = 1; i < _cameras.Count; i++)
            for (var j = i; j > 0 && _cameras[j].Depth < _cameras[j - 1].Depth; j--)
                (_cameras[j], _cameras[j - 1]) = (_cameras[j - 1], _cameras[j]);
    }

    private void FindFades()
    {
        // A group is listed after the one above it, whose fade is therefore ready: 0.5 inside 0.5
        // gives 0.25. A disabled group counts as 1 and still passes on the fade from above.
        for (var i = 0; i < _groups.Count; i++)
        {
            var own = _groups[i].Enabled ? _groups[i].Alpha : 1;
            var above = _groupAbove[i];
            _fades[i] = above < 0 ? own : own * _fades[above];
        }
    }

    private void FindClips(Painter painter, in Matrix4x4 worldToClip)
    {
        // Runs in list order for the same reason. A disabled mask hands on the clip from above
        // unchanged.
        for (var i = 0; i < _masks.Count; i++)
        {
            var above = _maskAbove[i] < 0 ? Clip.Screen : _clips[_maskAbove[i]];
            _clips[i] = _masks[i].Enabled ? ClipMaker.Inside(_masks[i], above, painter.Edges, worldToClip) : above;
        }
    }
}
