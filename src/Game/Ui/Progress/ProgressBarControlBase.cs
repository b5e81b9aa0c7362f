using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows how far something has come.</summary>
public abstract class ProgressBarControlBase : Component
{
    /// <summary>Sets the values at which the bar is empty and full; one that takes shares needs none.</summary>
    public virtual void SetValueRange(float minVal, float maxVal)
    {
    }

    /// <summary>Moves to a value, or jumps there.</summary>
    public abstract void SetValue(float newValue, bool immediate);

    /// <summary>To be called after moving the bar to another parent; only one that measures its place cares.</summary>
    public virtual void OnReParent()
    {
    }
}
