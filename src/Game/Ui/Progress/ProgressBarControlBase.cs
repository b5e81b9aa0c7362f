using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows how far something has come.</summary>
public class ProgressBarControlBase : Component
{
    public virtual void SetValueRange(float minVal, float maxVal)
    {
    }

    public virtual void SetValue(float newValue, bool immediate)
    {
    }

    /// <summary>Call it after moving the bar to another parent.</summary>
    public virtual void OnReParent()
    {
    }
}
