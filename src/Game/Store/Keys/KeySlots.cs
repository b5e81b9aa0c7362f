using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One hollow for each key that a machine costs, filled with those that the player has.</summary>
public class KeySlots : Component
{
    private const float SECONDS_BETWEEN_KEYS = 0.12f;

    public Template _slot = null!;

    private readonly List<Node> _keys = [];
    private int _filled;

    /// <summary>The keys that lie in their hollows.</summary>
    public IEnumerable<Node> Keys => _keys.Take(_filled);

    /// <summary>Makes the hollows, smaller when the row would not hold them.</summary>
    public void Lay(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var slot = _slot.Spawn(Node);
            var size = Math.Min(slot.Box!.Width, Node.Box!.Width / count);
            slot.LocalScale = new Vector3(size / slot.Box.Width);
            slot.Box.AnchoredPosition = new Vector2((i + 0.5f) * size, 0);
            var key = slot.Children[0];
            key.LocalScale = Vector3.Zero;
            _keys.Add(key);
        }
    }

    /// <summary>Lets keys spring into the empty hollows until so many are there.</summary>
    public void Fill(int keys, float delay)
    {
        while (_filled < Math.Min(keys, _keys.Count))
        {
            _keys[_filled].ScaleTo(1, 0.3f).Ease(Ease.OutBack).Delay(delay);
            _filled++;
            delay += SECONDS_BETWEEN_KEYS;
        }
    }
}
