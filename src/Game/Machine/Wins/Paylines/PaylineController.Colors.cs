using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class PaylineController
{
    private Color[] _currentColors = [];
    private int _currentColorIdx;

    /// <summary>Gives the coming wins the palette's colours in another order.</summary>
    public void ShuffleColors()
    {
        Dice.Shared.Shuffle(_currentColors);
        RestartColors();
    }

    public void RestartColors() => _currentColorIdx = 0;

    /// <summary>The palette's next colour, round and round.</summary>
    public Color GetNextColor()
    {
        if (_currentColors.Length == 0)
            return Color.White;
        var color = _currentColors[_currentColorIdx % _currentColors.Length];
        _currentColorIdx++;
        return color;
    }
}
