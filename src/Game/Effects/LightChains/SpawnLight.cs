using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A ladder of lights that runs up and down from its middle, again and again.</summary>
public sealed class SpawnLight : Component
{
    private const int RUNGS = 14;
    private const float RUNG_HEIGHT = 20;

    /// <summary>Plays whenever it becomes active, and fades by itself.</summary>
    public Template? _light;
    public float _spawnTimeDelta = 0.05f;

    private readonly Node?[] _lights = new Node?[2 * RUNGS];
    private int index = -1;
    private double _time;

    protected override void OnUpdate()
    {
        if (Time.Now - _time <= _spawnTimeDelta || _light == null)
            return;
        index = (index + 1) % RUNGS;
        Light(ref _lights[2 * index], index * RUNG_HEIGHT);
        Light(ref _lights[2 * index + 1], -index * RUNG_HEIGHT);
        _time = Time.Now;
    }

    private void Light(ref Node? light, float height)
    {
        light ??= _light!.Spawn(Node);
        light.SetLayerInTree(Node.Layer);
        light.Active = false;
        light.LocalPosition = new Vector3(0, height, 0);
        light.Active = true;
    }
}
