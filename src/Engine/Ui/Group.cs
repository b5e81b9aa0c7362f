namespace Quillmarsh.Engine;

/// <summary>Fades everything below its node together, and can keep the pointer from it.</summary>
public sealed class Group : Component
{
    /// <summary>Multiplies the alpha of all renderers below; groups multiply each other.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>False lets no control below react; a group at alpha 0 never does.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>False lets the pointer through to what lies behind.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>True while no control below may react.</summary>
    internal bool StopsInput => Enabled && (!Interactable || Alpha <= 0);

    /// <summary>True while the pointer reaches what lies behind.</summary>
    internal bool LetsPointerThrough => Enabled && (!BlocksPointer || Alpha <= 0);
}
