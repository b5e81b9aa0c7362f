using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachine
{
    /// <summary>The emblems that landing bonus symbols have lit; they turn grey with each spin and go with the machine.</summary>
    public TripleJackpotSymbolEffect? _tripleJackpotEffect { get; set; }

    private void DestroyEmblems()
    {
        _tripleJackpotEffect.OrNull()?.Node.Destroy();
        _tripleJackpotEffect = null;
    }
}
