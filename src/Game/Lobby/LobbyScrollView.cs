using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The lobby's scroll view: where the wheel finds no more cards, the grid gives and springs back.</summary>
public class LobbyScrollView : ScrollView
{
    /// <summary>The speed that one step of the wheel throws the grid against its end with.</summary>
    public float _nudge = 900;
    public int _columnsOfPage = 3;

    /// <summary>Glides on by some columns.</summary>
    [Bindable]
    public void TurnPage() => OnWheel(-_columnsOfPage);

    /// <summary>Glides back by some columns.</summary>
    [Bindable]
    public void TurnPageBack() => OnWheel(_columnsOfPage);

    protected override bool OnWheel(float steps)
    {
        if (!base.OnWheel(steps))
            Speed = new Vector2(Math.Sign(steps) * _nudge, 0);
        return true;
    }
}
