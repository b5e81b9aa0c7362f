using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One page of the developer panel, in two columns.</summary>
public sealed class DebugPage : Component
{
    public Node _leftSide = null!;
    public Node _rightSide = null!;

    /// <summary>Takes the buttons in; the left column gets the odd one.</summary>
    public void Setup(IReadOnlyList<DebugButton?> buttons)
    {
        for (var i = 0; i < buttons.Count; i++)
        {
            var column = i <= (buttons.Count - 1) / 2 ? _leftSide : _rightSide;
            buttons[i]?.Node.SetParent(column, keepWorldPlace: false);
        }
    }
}
