/*
 * Slides a message over the reels and away again, with the node's position at creation as its
 * resting place. Show fills in the text for the mode and brings the node in, and Hide moves it out
 * and deactivates it. Both share one tween and kill the running one first, so that two slides
 * never pull at the node together.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A message that slides in over the reels: how many free spins are won or left.</summary>
public sealed class SliderFreeSpins : Component
{
    public static SliderFreeSpins? instance;

    public TextBoxProxy? _text;
    public string _textSpinsRemaining = "Free spins remaining: %FREE_SPINS%";
    public string _textYouWonFreeSpins = "You won %FREE_SPINS% free spins!";
    public string _textYouWonBonusGame = "You won a bonus game!";
    public float _slideInTime = 0.25f;
    public float _slideOutTime = 0.15f;
    public Vector3 _hiddenPosDelta = new(0, 150, 0);

    private Vector3 _showPos;
    private Tween? _slide;

    public enum Mode
    {
        YouWonFreeSpins = 0,
        YouWonBonusGame = 1,
        FreeSpinsRemaining = 2,
    }

    /// <summary>Puts the number into a text that has a place for it.</summary>
    public static string FormatString(string text, int freeSpins) => text.Replace("%FREE_SPINS%", $"{freeSpins}");

    public void Show(Mode mode, int amount)
    {
        // Any mode other than the two free spin modes gets the bonus game text.
        var text = mode switch
        {
            Mode.YouWonFreeSpins => _textYouWonFreeSpins,
            Mode.FreeSpinsRemaining => _textSpinsRemaining,
            _ => _textYouWonBonusGame,
        };
        _text.OrNull()?.text = FormatString(text, amount);
        _slide?.Kill();
        // Must be read before the node is activated below, since an active node counts as in sight
        // and starts at rest, which leaves the slide no distance to cover.
        Node.LocalPosition = Node.Active ? _showPos : _showPos + _hiddenPosDelta;
        Node.Active = true;
        _slide = Node.MoveLocalTo(_showPos, _slideInTime);
    }

    public void Hide()
    {
        _slide?.Kill();
        _slide = Node.MoveLocalTo(_showPos + _hiddenPosDelta, _slideOutTime).OnDone(() => Node.Active = false);
    }

    protected override void OnCreated()
    {
        instance = this;
        // Taken before any slide moves the node, as both ends of the slide are reckoned from it.
        _showPos = Node.LocalPosition;
        Node.Active = false;
    }
}
