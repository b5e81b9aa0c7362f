using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Plays a sheet round and round, in step with all its kind: for ever, or until the third frame on the tile
/// <see cref="SheetPlayer.endAnim"/> where the sheet has that one.
/// </summary>
public sealed class AnimEdges : SheetPlayer
{
    private static int _sharedTile;

    // The frames that have shown the end tile.
    private int cycles;

    public AnimEdges() => endAnim = 16;

    public override int Tile { get => _sharedTile; protected set => _sharedTile = value; }

    /// <summary>Lets the next frame on the end tile end the playing.</summary>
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
