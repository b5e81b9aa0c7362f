/*
 * Runs the whole game against a server of its own and plays it without a player. Measure leads
 * through the lobby, a series of spins and a big win in each theme, the first theme again in a
 * tournament, and a check of memory. Everything moves through Until, which draws frames until a
 * condition holds and meanwhile closes or clicks what is in the way. Sample gathers figures for
 * one frame, and Tell reports and clears them, so each stretch of samples has to end with Tell
 * before the next begins.
 */
using System.Diagnostics;
using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;
using Quillmarsh.Game;
using Quillmarsh.Server;

namespace Quillmarsh.Bench;

/// <summary>
/// What a frame of the real game costs: in the lobby, and in each machine while it spins and celebrates.
/// </summary>
internal sealed class Playing(GameWindow window)
{
    private const float Step = 1 / 30f;

    // Frames that are only waited through are long, since a software renderer needs most of the time.
    private const float WaitingStep = 0.25f;
    /// <summary>
    /// Of 11 spins the first 3 warm up, and each of the other 8 gives 12 samples, 96 in all.
    /// </summary>
    private const int LobbyFrames = 300, BannerFrames = 150, Spins = 8, SpinsToWarmUp = 3, FramesOfASpin = 12;

    /// <summary>
    /// The capacity covers the longest stretch, the 300 frames of the lobby, so the lists needn't
    /// grow while frames are timed.
    /// </summary>
    private readonly List<double> _work = new(LobbyFrames), _whole = new(LobbyFrames), _bytes = new(LobbyFrames);
    private int _drawCalls;
    /// <summary>
    /// In MB, taken in the first machine played; 0 means not taken yet. Memory compares its later
    /// figures with it.
    /// </summary>
    private double _firstFootprint;

    private static UiManager Ui => UiManager.instance;
    private static SlotMachine Machine => SlotMachine.instance!;

    /// <summary>
    /// A missing model counts as not at rest, since null is not equal to 0. The last condition
    /// keeps an open window from passing as rest.
    /// </summary>
    private static bool IsAtRest =>
        Machine.IsAtRest && Machine._model?._numSpecialSpins == 0
            && !SlotMachine.IsCountingUp() && Ui._state == UiState.SlotMachine;

    public static void Measure(GameWindow window, string folder)
    {
        // The server has to run before the game, which is given its address.
        var server = GameServer.Start(new GameServerOptions
        {
            GivesListedGifts = false,
            DataFile = Path.Combine(folder, "server.db"),
            HostedFolder = Path.Combine(GameContent.Find(), "hosted"),
            Seed = 1,
        }).Result;
        // Loads are spread over several frames, as for a player.
        Time.Stepped = false;
        QuillmarshGame.Start(server.Address);
        var playing = new Playing(window);
        playing.Lobby();
        // Set only after the lobby has loaded, when the record exists, so that the bets of all the
        // spins to come can be paid.
        DataPersister.instance._data!.numCoins = 10_000_000;
        var themes = GameSettings.instance._themes
            .Where(theme => theme._TagType != ThemeSelectorTags.TagType.ComingSoon)
            .Select(theme => theme._id)
            .ToArray();
        foreach (var theme in themes)
            playing.Spinning(theme);
        playing.Spinning(themes[0], inTournament: true);
        // Comes after the spins, because it counts on one visit to every machine and on the first
        // footprint.
        playing.Memory(themes);
        // The game ends first, while its server can still answer.
        World.Quit();
        server.StopAsync().Wait();
    }

    private void Lobby()
    {
        Until(() => Brain._fullyLoaded && LoadingBackgroundController._instance == null
            && TuningDataManager.instance!._tuningDataDownloaded);
        Wait(6);
        // Windows may open over the lobby, so they are closed until it is in view. The waits on
        // both sides let it settle before the samples.
        Until(() => Ui._state == UiState.Lobby, CloseAll);
        Wait(6);
        for (var i = 0; i < LobbyFrames; i++) Sample();
        Tell("lobby at rest");
    }

    private void Spinning(string theme, bool inTournament = false)
    {
        var longest = Enter(theme, inTournament);
        if (inTournament)
        {
            // Below the tournament's least bet, the panel would only ask for a higher one.
            Machine.BetMax();
            // Changed only now, because Enter needs the bare id. From here on the name serves only
            // the reports.
            theme += " beside a tournament's panel";
        }
        Report.Line($"{theme} entered, longest frame", longest, "ms");
        for (var spin = -SpinsToWarmUp; spin < Spins; spin++)
        {
            // Start and end of the range are the same, so the spin can't win and no celebration
            // gets into the samples. It is set anew for each spin.
            Machine._model!._nextSpinForcedWinOverride = new()
            {
                _fromWin = ForcedWinType.NoWin,
                _toWin = ForcedWinType.NoWin,
            };
            Wait(0.5);
            Ui.SpinReels();
            // Lets the reels get going; the 12 samples of 1/30 second then cover 0.4 seconds of
            // the spin.
            Wait(0.3);
            if (spin >= 0)
            {
                for (var i = 0; i < FramesOfASpin; i++) Sample();
            }
            Until(() => IsAtRest, CloseAll);
        }
        Tell($"{theme} spinning");
        Celebrate(theme);
        // Only the first machine finds 0 here. It is measured after its spins and its big win,
        // while it is still open.
        if (_firstFootprint == 0) _firstFootprint = Footprint();
        Leave();
    }

    /// <summary>
    /// The spins were the first visit to every machine, and the loop makes the second. The first
    /// machine is measured before and after it, so growth between the two figures points to memory
    /// that visits leave behind.
    /// </summary>
    private void Memory(string[] themes)
    {
        Enter(themes[0]);
        var first = Footprint();
        Leave();
        foreach (var theme in themes)
        {
            Enter(theme);
            Leave();
        }
        Enter(themes[0]);
        Report.Line("memory in the first machine after playing it", _firstFootprint, "MB");
        Report.Line("memory there after a visit to every machine", first, "MB");
        Report.Line("memory there after two visits to every machine", Footprint(), "MB");
    }

    private static double Footprint()
    {
        // Collects garbage first, so that it doesn't count. The working set is that of the whole
        // process, with what lies outside the managed heap.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        return Environment.WorkingSet / 1e6;
    }

    /// <summary>Goes into a machine and tells the work of the longest frame on the way.</summary>
    private double Enter(string theme, bool inTournament = false)
    {
        var longest = 0.0;
        Ui.HideLobbyAndLoadSlotMachine(UiManager.GetThemeLobbyConfig(theme)!, immediately: false,
            inTournament, currentDownload: null);
        // Short steps, unlike other waits, since these frames are what is measured. The callback
        // runs before each frame and so reads the work of the one before.
        Until(() => Machine._themeLoaded && !Ui._inStateTransition,
            () => longest = Math.Max(longest, window.WorkTime.TotalMilliseconds), Step);
        Wait(4);
        // A machine may greet with windows of its own, so they are closed before it counts as
        // entered.
        Until(() => IsAtRest, CloseAll);
        return longest;
    }

    private void Leave()
    {
        Ui.ShowLobby();
        Until(() => Ui._state == UiState.Lobby && !Ui._inStateTransition, CloseAll);
    }

    private void Celebrate(string theme)
    {
        Wait(0.5);
        Machine._model!._nextSpinForcedWinOverride = new()
        {
            _fromWin = ForcedWinType.BigWinOver25,
            _toWin = ForcedWinType.BigWinOver25,
        };
        // The board for the forced win is sought within SpinReels, before the frame is drawn, so
        // that time is added to the frame's work.
        var began = Stopwatch.GetTimestamp();
        Ui.SpinReels();
        var search = Stopwatch.GetElapsedTime(began);
        window.Frame(Step);
        Report.Line($"{theme}, the frame of a forced spin", (search + window.WorkTime).TotalMilliseconds, "ms");
        // Waits with CloseAllButBanner, since CloseAll would click the banner away before it is
        // sampled. Rest ends the wait too, in case no banner blocks the flow.
        Until(() => BigWinText.instance!._isBlockingFlow || IsAtRest, CloseAllButBanner);
        for (var i = 0; i < BannerFrames; i++) Sample();
        Tell($"{theme} under a banner");
        Until(() => IsAtRest, CloseAll);
    }

    private static void CloseAll()
    {
        // Clicks at the banner on each call, while the rest of the closing acts only on every
        // third frame.
        BigWinText.instance!.CustomBigWinOnClick();
        CloseAllButBanner();
    }

    private static void CloseAllButBanner()
    {
        // Between two clicks, windows and bonus games get time to react.
        if (Time.Frame % 3 != 0) return;
        Pick();
        // Nothing is closed during a transition; the next calls try again once it is over.
        if (Ui._state == UiState.FullScreenWindow && !Ui._inStateTransition)
            Ui.GoBack(lobbyFromFSW: false);
    }

    // Bonus games and the screens before free spins know no way back.
    private static void Pick()
    {
        var wantsPick = Machine._inFreeSpinsStartScreen || Machine._state == SlotMachine.State.MinigGame;
        if (!wantsPick) return;
        // A full-screen window comes first; without one, a bonus game is looked for in the whole
        // tree. If neither is there yet, a later call tries again.
        var screen = Ui._currentFullScreenWindow as Component ?? World.Root.GetBelow<MiniGameBase>();
        if (!screen.Exists()) return;
        // Calls come here only on frames divisible by 3. With three buttons, frames 9, 12 and 15
        // click the first, second and third.
        var buttons = screen.Node.GetAllBelow<Button>().FindAll(button => button.AcceptsInput);
        // Another one each time, since some lead nowhere.
        if (buttons.Count > 0) buttons[(int)(Time.Frame / 3 % buttons.Count)].Click();
    }

    /// <summary>
    /// Draws one frame and records it. The bytes are read before they are added to the list, so the
    /// list's own growth could not count.
    /// </summary>
    private void Sample()
    {
        var began = Stopwatch.GetTimestamp();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        window.Frame(Step);
        _bytes.Add(GC.GetAllocatedBytesForCurrentThread() - bytes);
        _whole.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        _work.Add(window.WorkTime.TotalMilliseconds);
        _drawCalls = Math.Max(_drawCalls, Stage.DrawCalls);
    }

    /// <summary>
    /// Needs at least one sample, since Average throws on an empty list. Clearing at the end keeps
    /// each report to its own stretch.
    /// </summary>
    private void Tell(string name)
    {
        Report.Line($"{name}, main thread without the swap", Report.Median(_work), "ms per frame");
        // Uses the mean, not the median, so slow frames weigh in: 20 ms on average gives 50 frames
        // a second.
        Report.Line($"{name}, with the device's work", 1000 / _whole.Average(), "frames a second");
        Report.Line($"{name}, allocated", Report.Median(_bytes), "bytes per frame");
        Report.Line($"{name}, frames that allocate (uploads, sounds, growing pools)",
            100.0 * _bytes.Count(bytes => bytes > 0) / _bytes.Count, "%");
        Report.Line($"{name}, most draw calls", _drawCalls, "per frame");
        _work.Clear();
        _whole.Clear();
        _bytes.Clear();
        _drawCalls = 0;
    }

    private void Wait(double seconds)
    {
        var end = Time.Now + seconds;
        // Short waits take short steps to end on time: 0.3 seconds in steps of 0.25 would last
        // 0.5.
        Until(() => Time.Now >= end, step: seconds < 0.5 ? Step : WaitingStep);
    }

    /// <summary>
    /// Checks the condition first, so no frame is drawn if it holds already. Otherwise the callback
    /// acts and then a frame lets the game react. After 600 seconds by Time.Now it throws with the
    /// state of the UI, so a stuck game ends the run.
    /// </summary>
    private void Until(Func<bool> condition, Action? meanwhile = null, float step = WaitingStep)
    {
        var end = Time.Now + 600;
        while (!condition())
        {
            if (Time.Now > end) throw new TimeoutException("The game is stuck: " + Ui.GetCurrentStateDebugInfo());
            meanwhile?.Invoke();
            window.Frame(step);
        }
    }
}
