namespace Quillmarsh.Game;

/// <summary>Words that callers write into the last sub-key.</summary>
public enum TrackingEventSub6
{
    none, NewUser, click, send, USD, on, off, yes, no, later, claim, view, win, open, close, voice, novoice,
    reset, DAU, coin, gem, expand, collapse, rank, exp, skip, spin, show_begin, show_end, fail, success,
    review, feedback_click, alternate_download, prize_display, hide,
}
