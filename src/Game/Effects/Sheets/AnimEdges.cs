using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Plays a sheet round and round, in step with all its kind, until the third frame on its last tile.</summary>
public sealed class AnimEdges : SheetPlayer
{
    private static int _sharedTile;

    private int cycles;

    public AnimEdges() => endAnim = 16;

    public override int Tile { get => _sharedTile; protected set => _sharedTile = value; }

    /// <summary>Lets the next frame on the last tile end the playing.</summary>
    [Bindable]
    public void StopEarly() => cycles = 3;

    protected override void OnCreated() => Tile = 0;

    protected override void OnUpdate()
    {
        Advance();
        if (Tile != endAnim)
            return;
        cycles++;
        if (cycles > 2)
            Node.Destroy();
    }
}
