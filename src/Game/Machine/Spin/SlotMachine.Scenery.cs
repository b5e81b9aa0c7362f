using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachine
{
    /// <summary>Makes a theme's object, if it has one, where the reels' holder stands.</summary>
    public Node? SpawnOverReels(Template? template, Node parent)
    {
        var made = template?.Spawn(parent);
        made?.Position = _reelsHolder!.Position with { Z = 0 };
        return made;
    }

    /// <summary>
    /// The emblems lit by landing bonus symbols; they turn grey with each spin and go with the machine.
    /// </summary>
    public TripleJackpotSymbolEffect? _tripleJackpotEffect { get; set; }

    private void DestroyEmblems()
    {
        _tripleJackpotEffect.OrNull()?.Node.Destroy();
        _tripleJackpotEffect = null;
    }
}
