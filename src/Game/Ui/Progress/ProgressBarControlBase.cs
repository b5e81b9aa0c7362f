using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows how far something has come.</summary>
public abstract class ProgressBarControlBase : Component
{
    /// <summary>The values at which it is empty and full; a bar that takes shares needs none.</summary>
    public virtual void SetValueRange(float minVal, float maxVal)
    {
    }

    /// <summary>Moves to a value, or jumps there.</summary>
    public abstract void SetValue(float newValue, bool immediate);

    /// <summary>Call it after moving the bar to another parent; only one that measures its place cares.</summary>
    public virtual void OnReParent()
    {
    }
}
