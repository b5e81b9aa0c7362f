using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A rank as a number, the first three on their medals.</summary>
public class RankBadge : Component
{
    public Label _number = null!;
    public Picture _medal = null!;
    public Sprite[] _medals = [];

    /// <summary>Shows a rank, counted from 1; nothing for 0.</summary>
    public void Show(long rank)
    {
        _number.Node.Active = rank > 0;
        _number.SetNumber(rank);
        _medal.Node.Active = rank > 0 && rank <= _medals.Length;
        if (_medal.Node.Active)
            _medal.Sprite = _medals[rank - 1];
    }
}
