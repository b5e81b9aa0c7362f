namespace Quillmarsh.Engine;

/// <summary>Shows a value between two limits as a bar; can be dragged when it accepts input.</summary>
public class Slider : Control
{
    public event Action<float>? Changed;

    public float Min;
    public float Max = 1;

    /// <summary>The picture whose fill or width follows the value.</summary>
    public Picture? Fill;

    public Node? Handle;

    public float Value { get; set; }

    protected void RaiseChanged() => Changed.Raise(Value);
}
