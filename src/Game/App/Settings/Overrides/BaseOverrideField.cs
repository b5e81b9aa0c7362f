namespace Quillmarsh.Game;

/// <summary>A settings value that another edition's holder may override.</summary>
public abstract class BaseOverrideField
{
    /// <summary>A new field in use, with the other field's value if that one is in use, else with this one's.</summary>
    public abstract object Merge(object? ovrObj);

    /// <summary>Takes over a merged field's value, and whether it is in use.</summary>
    internal abstract void Take(BaseOverrideField merged);
}
