using System.Globalization;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A bonus on the lobby's bar: it counts down, asks to be taken, and shows what it gave.</summary>
public class BonusButton : Component
{
    public Label _caption = null!;
    public Label _timerText = null!;
    public Particles? _burst;

    /// <summary>Stands above the countdown.</summary>
    public string _waitingCaption = "";

    private Animator _animator = null!;

    /// <summary>A click while the bonus is due.</summary>
    public event Action? _onCollect;

    /// <summary>A click while it is not.</summary>
    public event Action? _onTooEarly;

    public enum State
    {
        Waiting, Ready, Collecting,
    }

    public State Shown { get; private set; }

    /// <summary>Shows the time that is left, with the days in front when there are any.</summary>
    public void ShowCountdown(TimeSpan left)
    {
        Become(State.Waiting, "waiting");
        _caption.Text = _waitingCaption;
        left = left < TimeSpan.Zero ? TimeSpan.Zero : left;
        Span<char> text = stackalloc char[20];
        left.TryFormat(text, out var length, left.Days > 0 ? @"dd\:hh\:mm\:ss" : @"hh\:mm\:ss", CultureInfo.InvariantCulture);
        _timerText.Show(text[..length]);
    }

    /// <summary>Says what the bonus waits for when that is not the clock.</summary>
    public void ShowWaitingFor(string caption, string text)
    {
        Become(State.Waiting, "waiting");
        (_caption.Text, _timerText.Text) = (caption, text);
    }

    /// <summary>Asks to be taken.</summary>
    public void ShowReady() => Become(State.Ready, "ready");

    /// <summary>Shows what was taken, and takes no click meanwhile.</summary>
    public void ShowCollected(double amount)
    {
        Become(State.Collecting, "collecting");
        _caption.Text = "COLLECTED";
        _timerText.SetNumber(amount, "+");
        _burst?.Play();
    }

    protected override void OnCreated()
    {
        _animator = Get<Animator>()!;
        Get<Button>()!.Clicked += Clicked;
    }

    // The second click of a double click must not open the store over the flying coins.
    private void Clicked() => (Shown switch { State.Ready => _onCollect, State.Waiting => _onTooEarly, _ => null }).Raise();

    private void Become(State state, string clip)
    {
        if (Shown == state)
            return;
        Shown = state;
        _animator.Play(clip, 0.15f);
    }
}
