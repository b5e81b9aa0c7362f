/*
 * Brackets the base class's creation and start steps with log lines that carry frame and time, so
 * the gaps between them show what each step costs. Updates and the end of the first frame follow.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A window that logs when each step of its opening happens.</summary>
public sealed class LoadTimeTestFullScreenWindow : FullScreenWindow
{
    private const int LAST_LOGGED_FRAME = 20;

    /// <summary>Tells several such windows apart in the log.</summary>
    public int _i;

    protected override void OnCreated()
    {
        Note("before creation");
        base.OnCreated();
        Note("after creation");
    }

    protected override void OnStart()
    {
        Note("before start");
        base.OnStart();
        DoneLoading();
        StartRoutine(EndOfFirstFrame());
        Note("after start");
    }

    protected override void OnUpdate()
    {
        // The frame number is Time's, not the window's own: a window that opens at frame 21 logs
        // no update.
        if (Time.Frame <= LAST_LOGGED_FRAME)
            Note("update");
    }

    private static void Note(string step) =>
        Logger.Log($"Load time test: {step}, frame={Time.Frame}, time={Time.Real:N4}");

    private IEnumerator EndOfFirstFrame()
    {
        yield return Wait.EndOfFrame;
        Note($"end of the first frame of window {_i}");
    }
}
