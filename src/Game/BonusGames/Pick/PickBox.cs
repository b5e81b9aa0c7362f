using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One box of the pick game: closed, then showing its prize or the end.</summary>
public sealed class PickBox : Component
{
    public Button _button = null!;

    /// <summary>
    /// The closed look. Its clip "open" plays before the content shows,
    /// and "hover", if it has one, under the pointer.
    /// </summary>
    public Animator _closed = null!;
    public float _openTime = 0.4f;

    /// <summary>The two open looks, hidden at first.</summary>
    public Node _prize = null!;
    public Node _end = null!;
    public Label _amount = null!;

    /// <summary>Dims a box that the player has passed over.</summary>
    public Color _missedTint = new(0.5f, 0.5f, 0.62f);

    /// <summary>Lights and sparks, hidden in a box that the player has passed over.</summary>
    public Node[] _onlyWhenPicked = [];

    private bool _isHovered;

    public bool IsOpen { get; private set; }

    /// <summary>Opens on a prize or on the end; the routine is over when that shows.</summary>
    public Routine Open(double content, bool isPicked)
    {
        IsOpen = true;
        _button.Enabled = false;
        return StartRoutine(Unveil(content, isPicked));
    }

    protected override void OnUpdate()
    {
        if (IsOpen || _isHovered == _button.IsHovered || !_closed.Has("hover"))
            return;
        _isHovered = _button.IsHovered;
        _closed.Play(_isHovered ? "hover" : _closed.Set!.Default, blend: 0.12f);
    }

    private IEnumerator Unveil(double content, bool isPicked)
    {
        if (!isPicked)
            Dim();
        _closed.Play("open", blend: 0.08f);
        yield return Wait.Seconds(_openTime);
        _closed.Node.Active = false;
        _amount.SetNumber(content);
        var look = content == ProgressivePickGameModel.END ? _end : _prize;
        look.Active = true;
        // Again, since the parts of a drawing get their pictures only when they are first shown.
        if (!isPicked)
            Dim();
    }

    private void Dim()
    {
        foreach (var renderer in Node.GetAllBelow<Renderer>())
            renderer.Tint = _missedTint;
        foreach (var node in _onlyWhenPicked)
            node.Active = false;
    }
}
