using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>"+amount" on a plate that is as wide as its number, with sparks behind it.</summary>
public class WinAmountPopup : Component
{
    public Label _text = null!;
    public Picture _plate = null!;
    public Group _body = null!;
    public Particles? _sparks;

    /// <summary>By how much the plate is wider than its number.</summary>
    public float _margin;

    private SortGroup _sortGroup = null!;
    private string _frontLayer = "";
    private iWindow? _payer;

    private static iWindow? OpenWindow => UiManager.instance.OrNull()?._currentFullScreenWindow;

    /// <summary>Fades in and out within some seconds; the sparks have a time of their own.</summary>
    public void Show(double amount, float seconds, float sparkSeconds)
    {
        _text.SetNumber(amount, "+");
        var width = _text.TextSize.X;
        var smallest = _plate.LocalBounds.Size;
        _plate.Size = smallest with { X = Math.Max(smallest.X, MathF.Round(width + _margin)) };
        _body.Alpha = 0;
        _body.FadeTo(1, seconds / 2).Ease(Ease.InOutQuint).Loops(2, backAndForth: true);
        if (_sparks == null)
            return;
        _sparks.Node.LocalScale = new Vector3(width / _sparks.Look.Area.X, 1, 1);
        Tweens.After(this, sparkSeconds, _sparks.Stop);
    }

    protected override void OnCreated()
    {
        _sortGroup = Node.Require<SortGroup>();
        _frontLayer = _sortGroup.SortingLayer;
        _payer = SlotMachine.instance.OrNull()?._isHandlingEndOfSpin == true ? null : OpenWindow;
    }

    // The amount lies over the window that has paid it, and under any other.
    protected override void OnLateUpdate()
    {
        var window = OpenWindow;
        var isCovered = window != null && window != _payer;
        _sortGroup.SortingLayer = isCovered ? "Default" : _frontLayer;
    }
}
