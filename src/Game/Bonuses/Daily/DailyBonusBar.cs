using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One line of the daily bonus: it slides in and is lit while its amount counts.</summary>
public class DailyBonusBar : Component
{
    private const float LIGHT_TIME = 0.2f;

    public BonusAmountCounter _counter = null!;
    public Picture? _picture;
    public Label? _heading;
    public Label? _details;
    public Picture? _light;

    /// <summary>Stands in place of the amount of a line that brings nothing.</summary>
    public Node? _missedMark;

    public Color _missedTint = Color.White;

    /// <summary>Where the line sets out, seen from its place.</summary>
    public Vector2 _slideFrom;

    public float Amount { get; set; }

    /// <summary>Says how the player could have earned this line.</summary>
    public void ShowMissed(string hint)
    {
        _details?.Text = hint;
        _picture?.Tint = _missedTint;
        _missedMark?.Active = true;
    }

    /// <summary>Lets the line come to its place, and count there.</summary>
    public Tween SlideIn(float seconds)
    {
        var place = Node.Box!.AnchoredPosition;
        Node.Box.AnchoredPosition += _slideFrom;
        Get<Group>()!.FadeTo(1, seconds / 3).Ease(Ease.Linear);
        return Node.MoveAnchoredTo(place, seconds).Ease(Ease.OutBack).Overshoot(1).OnDone(StartCountingCoins);
    }

    /// <summary>Counts the line's amount where it stands.</summary>
    public void StartCountingCoins()
    {
        Get<Group>()!.Alpha = 1;
        if (Amount > 0)
            _light?.FadeTo(1, LIGHT_TIME);
        _counter.StartCounting(Amount, stepped: GameSettings.instance._isPellham);
    }

    protected override void OnCreated()
    {
        Node.Require<Group>().Alpha = 0;
        _counter._onCounted += () => _light?.FadeTo(0, 2 * LIGHT_TIME);
    }
}
