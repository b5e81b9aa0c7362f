using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A bulb: its lit picture over its dark one.</summary>
public sealed class CasinoLight : Component
{
    public Picture? _on;
    public Picture? _off;

    /// <summary>Switches the bulb, and says how strongly it shines.</summary>
    public void Set(bool status, float alpha)
    {
        _on!.Node.Active = status;
        _on.Color = _on.Color.WithAlpha(alpha);
    }
}
