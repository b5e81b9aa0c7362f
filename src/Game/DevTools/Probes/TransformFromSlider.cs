/*
 * Copies the slider's value into the node's local X at each update, while Y and Z stay as they
 * are.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Moves its node sideways by a slider.</summary>
public sealed class TransformFromSlider : Component
{
    public Slider slider = null!;

    public float sliderValue { get; private set; }

    protected override void OnUpdate()
    {
        sliderValue = slider.Value;
        Node.LocalPosition = Node.LocalPosition with { X = sliderValue };
    }
}
