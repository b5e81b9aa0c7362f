using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One star of the mastery window, with the win that earns it.</summary>
public class MasteryGoalView : Component
{
    public Node _halo = null!;
    public Node _star = null!;
    public Label _win = null!;

    /// <summary>Shows a goal; stars that are earned light up one after the other, and the next one glows.</summary>
    public void Set(double win, int index, int earned)
    {
        var isEarned = index < earned;
        var isNext = index == earned;
        _win.SetNumber(win);
        _win.Color = new Color(0.73f, 0.8f, 1);
        _star.LocalScale = Vector3.Zero;
        _halo.Active = isNext;
        if (isEarned)
        {
            _win.Color = new Color(0.5f, 0.92f, 0.42f);
            _star.ScaleTo(1, 0.35f).Ease(Ease.OutBack).Delay(0.35f + 0.12f * index);
        }
        if (isNext)
        {
            _win.Color = new Color(0.96f, 0.8f, 0.39f);
            _halo.TurnTo(360, 24).Ease(Ease.Linear).Loops(-1);
        }
    }
}
