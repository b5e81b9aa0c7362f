using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Gives a picture another material from the symbol's first win on.</summary>
public sealed class ChangeMaterialOnSymbolAnim : Component
{
    public SymbolAnimation? _sa;
    public Material? _matForAnim;
    public Renderer? _sr;

    protected override void OnCreated() => _sa?.OnPlay += (_, _) => _sr?.Material = _matForAnim;
}
