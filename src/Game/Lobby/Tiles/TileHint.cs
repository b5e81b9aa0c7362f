using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A bubble that rises over a card or a button for a moment.</summary>
public class TileHint : Component
{
    public Label _label = null!;
    public float _seconds = 2;

    private static TileHint? _latest;

    private double _until;

    /// <summary>Says something, and any other bubble goes; one that is up already stays for longer.</summary>
    public void Show(string text)
    {
        if (_latest != this)
            _latest?._until = 0;
        _latest = this;
        _label.Text = text;
        _until = Time.Now + _seconds;
        if (Node.Active || Node.Parent?.ActiveInTree != true)
            return;
        Node.Active = true;
        StartRoutine(RiseAndFade());
    }

    // Its routine ends when its card or button is hidden, and without this it would come back and stay.
    protected override void OnDisabled() => Node.Active = false;

    private IEnumerator RiseAndFade()
    {
        var group = Node.Require<Group>();
        group.Alpha = 0;
        Node.LocalScale = new Vector3(0.6f);
        Node.ScaleTo(1, 0.22f).Ease(Ease.OutBack);
        while (Time.Now < _until)
        {
            yield return group.FadeTo(1, 0.1f);
            yield return Wait.While(() => Time.Now < _until);
            yield return group.FadeTo(0, 0.2f);
        }
        Node.Active = false;
    }
}
