namespace Quillmarsh.Game;

/// <summary>How much of the lobby a device keeps in memory.</summary>
public enum MemoryTier
{
    Auto, Minimum, Medium, Maximum,
}
