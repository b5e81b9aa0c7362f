namespace Quillmarsh.Game;

/// <summary>A gate that its owner closes to let a running spew of stars jump to its last one.</summary>
public class FlowControl
{
    public bool _enabled = true;
}
