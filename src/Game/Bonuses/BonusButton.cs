using System.Globalization;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A bonus on the lobby's bar: it counts down, asks to be taken, and shows what it gave.</summary>
public class BonusButton : Component
{
    /// <summary>The hint while the server has not answered.</summary>
    public const string ONE_MOMENT = "One moment, please.";

    public Label _caption = null!;
    public Label _timerText = null!;
    public Particles? _burst;

    public TileHint _hint = null!;

    /// <summary>Stands above the countdown.</summary>
    public string _waitingCaption = "";

    /// <summary>What a click says during the countdown, with the time in place of {0}.</summary>
    public string _waitingHint = "";

    private Animator _animator = null!;
    private TimeSpan _left;
    private string? _obstacle;

    /// <summary>A click while the bonus is due.</summary>
    public event Action? _onCollect;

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
        if (left < TimeSpan.Zero)
            left = TimeSpan.Zero;
        _left = left;
        _obstacle = null;
        Span<char> text = stackalloc char[20];
        var format = left.Days > 0 ? @"dd\:hh\:mm\:ss" : @"hh\:mm\:ss";
        left.TryFormat(text, out var length, format, CultureInfo.InvariantCulture);
        _timerText.Show(text[..length]);
    }

    /// <summary>Says what the bonus waits for when that is not the clock; the hint answers a click.</summary>
    public void ShowWaitingFor(string caption, string text, string hint)
    {
        Become(State.Waiting, "waiting");
        _caption.Text = caption;
        _timerText.Text = text;
        _obstacle = hint;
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

    private void Clicked()
    {
        if (Shown == State.Ready)
            _onCollect.Raise();
        else if (Shown == State.Waiting)
            _hint.Show(_obstacle ?? _waitingHint.Replace("{0}", HelperMethods.TimeSpanToShortString(_left)));
    }

    private void Become(State state, string clip)
    {
        if (Shown == state)
            return;
        Shown = state;
        _animator.Play(clip, blend: 0.15f);
    }
}
