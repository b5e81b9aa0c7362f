using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lays copies of a light out from its own place: a row to the right, or a column downwards.</summary>
public abstract class LightChain(bool isRow) : Component
{
    /// <summary>Seconds of one wave.</summary>
    public float cycleTime = 1;
    public int lightsCount = 1;
    public float length;
    public Template? _light;

    /// <summary>The lights, from the left or from below.</summary>
    public Node[] _child { get; private set; } = [];

    /// <summary>Where the copies hang.</summary>
    protected virtual Node Holder => Node;

    /// <summary>The moment in the wave at which a light fires a burst that lags so far behind its first.</summary>
    public float BurstTime(int light, float lag)
    {
        // In a row the wave runs from the ends to the middle, in a column from the middle to the ends.
        // Two lights fire at a time, so a step takes two shares. A row counts its steps from the wave before.
        var fromMiddle = Math.Abs(lightsCount / 2 - light);
        var stepsBefore = isRow ? lightsCount - fromMiddle : fromMiddle;
        var time = cycleTime / lightsCount * stepsBefore * 2 + lag;
        return isRow && time > cycleTime ? time - cycleTime : time;
    }

    protected override void OnStart()
    {
        var along = isRow ? Vector3.UnitX : Vector3.UnitY;
        var holder = Holder;
        var first = Node.Position - (isRow ? Vector3.Zero : along * length);
        // A little more than an equal share, so that the last light comes close to the end.
        var step = length / lightsCount * (1 + 1f / lightsCount);
        _child = new Node[lightsCount];
        for (var i = 0; i < lightsCount; i++)
        {
            _child[i] = _light!.Spawn(holder);
            _child[i].SetLayerInTree(Node.Layer);
            _child[i].Position = first + along * step * i;
        }
    }
}
