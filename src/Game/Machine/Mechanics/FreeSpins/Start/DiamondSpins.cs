using System.Text.RegularExpressions;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets a screen that opens free spins speak of diamonds where a tournament pays those.</summary>
public sealed partial class DiamondSpins : Component
{
    /// <summary>The drawn title, if there is one.</summary>
    public Picture? _title;

    /// <summary>What takes the place of the drawn title.</summary>
    public Sprite? _diamondTitle;

    protected override void OnStart()
    {
        if (SlotMachine.instance.OrNull()?._model?.PaysDiamonds != true)
            return;
        _title?.Sprite = _diamondTitle;
        foreach (var label in Node.GetAllBelow<Label>(includeHidden: true))
            label.Text = NumberOfSpins().Replace(label.Text, "$1 DIAMOND SPINS");
    }

    [GeneratedRegex(@"(\d+) (FREE )?SPINS")]
    private static partial Regex NumberOfSpins();
}
