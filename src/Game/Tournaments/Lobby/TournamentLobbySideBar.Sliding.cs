using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class TournamentLobbySideBar
{
    private static readonly Vector3 Gone = new(0, 0, 1);

    public Node _panel = null!;

    /// <summary>Shades the lobby behind the open list, and closes the list when it is clicked.</summary>
    public Group _clickBlock = null!;
    public float _xHidden;
    public float _animTimeExpanded = 0.5f;

    /// <summary>The bar is changing its look or leaving, or a machine is being entered from it.</summary>
    public bool _locked;

    private bool _isShown;
    private Routine? _transition;

    /// <summary>The list stands open.</summary>
    public bool IsExpanded => _clickBlock.BlocksPointer && !_locked;

    /// <summary>Comes in as a strip, or folds to one; here and below, <c>force</c> changes nothing.</summary>
    [Bindable]
    public void ShowCollapsed(bool force) => Show(_expanded, _collapsed);

    /// <summary>Opens the list.</summary>
    [Bindable]
    public void ShowExpanded(bool force) => Show(_collapsed, _expanded);

    /// <summary>Slides away; no click calls it back on its way.</summary>
    public void Hide(bool force, Action? onComplete)
    {
        _transition?.Stop();
        _locked = true;
        BlockClick(false);
        Slide(_xHidden, Ease.InOutCubic).OnDone(() =>
        {
            HideImmediate();
            onComplete?.Invoke();
        });
    }

    /// <summary>Takes the bar away at once.</summary>
    public void HideImmediate() => Reset();

    /// <summary>Puts the bar back to where it stands before it is shown.</summary>
    public void Reset()
    {
        _transition?.Stop();
        Tween.Kill(_panel);
        Tween.Kill(_clickBlock);
        _panel.Box!.AnchoredPosition = _panel.Box.AnchoredPosition with { X = _xHidden };
        _clickBlock.BlocksPointer = false;
        _locked = false;
        _isShown = false;
        _panel.Active = false;
        _expanded._group.Alpha = 0;
        _collapsed._group.Alpha = 0;
        _clickBlock.Alpha = 0;
    }

    private void Show(Look from, Look to)
    {
        if (_locked)
            return;
        GetUpdate();
        if (_showTournamentsOnCards)
            return;
        if (to.Nodes.Count == 0)
        {
            // The last tournament may have ended while the list stood open.
            if (_isShown)
                Hide(force: false, onComplete: null);
            return;
        }
        if (_isShown)
            to._sound.Play();
        _locked = true;
        _isShown = true;
        _panel.Active = true;
        BlockClick(to == _expanded);
        _transition = StartRoutine(Transition(from, to));
    }

    private IEnumerator Transition(Look from, Look to)
    {
        to._group.BlocksPointer = false;
        from._group.BlocksPointer = false;
        foreach (var part in from.Nodes.Select(node => node.Node).Append(from._title))
            Scale(part, Gone, 0.4f, Ease.InOutCubic);
        yield return Wait.Seconds(0.15);

        to._title.LocalScale = Gone;
        Scale(to._title, Vector3.One, 0.5f, Ease.InOutExpo);
        Slide(to._xShown, Ease.InOutExpo);
        to._group.Alpha = 1;
        var start = _animTimeExpanded - 0.35f;
        for (var i = 0; i < to.Nodes.Count; i++)
        {
            // The open list begins with its last tournament.
            var index = to == _expanded ? to.Nodes.Count - 1 - i : i;
            to.Nodes[index].SlideIn(_xHidden, start + 0.05f * i);
        }
        yield return Wait.Seconds(start + 0.05f * to.Nodes.Count);

        from._group.Alpha = 0;
        to._group.BlocksPointer = true;
        _locked = false;
    }

    private void BlockClick(bool on)
    {
        _clickBlock.BlocksPointer = on;
        Tween.Kill(_clickBlock);
        _clickBlock.FadeTo(on ? 1 : 0, _animTimeExpanded);
    }

    private Tween Slide(float x, Ease ease)
    {
        Tween.Kill(_panel);
        return _panel.MoveAnchoredTo(_panel.Box!.AnchoredPosition with { X = x }, _animTimeExpanded).Ease(ease);
    }

    private static void Scale(Node node, Vector3 scale, float seconds, Ease ease)
    {
        Tween.Kill(node);
        node.ScaleTo(scale, seconds).Ease(ease);
    }
}
