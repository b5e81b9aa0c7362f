using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests.Progress;

/// <summary>A whole game, with short ways to levels and tables.</summary>
public abstract class ProgressTest : PlayedTest
{
    protected static ExpManagerModel Xp => Brain.instance._xp!;
    protected static ExpManager Bar => ExpManager.instance!;
    protected static VipManagerModel Vip => Brain.instance._vipManagerModel!;

    /// <summary>Lets the server's last tuning arrive again, changed.</summary>
    protected static void Tune(Action<TuningData> change)
    {
        change(TuningDataManager._data!);
        TuningDataManager.instance!.GotTuningData(TuningDataManager._data!);
    }

    /// <summary>Starts the game and enters a machine at a level, so much experience short of the next.</summary>
    protected void EnterAt(int level, double missing)
    {
        Game.Start();
        // This window would wait for a tap whenever a level brings a machine or its keys.
        GameSettings.instance._footprint!.newGameUnlockedScreen = "";
        Game.Record.xpLevel = level;
        Game.Record.xpAmount = Xp._nextExpAmount - missing;
        Bar.ResetBar(immediately: true);
        Game.Enter("halvenrun");
    }

    /// <summary>Starts a spin with that outcome; without one it wins nothing at all.</summary>
    protected void BeginSpin(ForcedWinType? outcome = null)
    {
        // The tuning scripts wins for a player's first spins.
        Game.Machine._model!._symbolCollectionManagerModel.SetupForcedWins("");
        if (outcome is { } wanted)
            Game.Force(wanted);
        else
            Game.Deal();
        Game.Type(Key.Space);
        Assert.True(Game.Machine.IsSpinningOrEndOfSpin);
    }

    /// <summary>Plays a spin that wins nothing, with all that follows it.</summary>
    protected void Spin()
    {
        BeginSpin();
        UntilAtRest();
    }

    /// <summary>Waits for words anywhere on the screen.</summary>
    protected void See(string words, double seconds = 60) =>
        Game.Until(() => World.Root.GetAllBelow<Label>().Exists(label => label.Text == words), seconds, words);

    protected void UntilAtRest()
    {
        Game.Until(() => !Game.Machine.IsSpinningOrEndOfSpin && !ExpManager._levelingUp
            && !CreditBalance.instanceTotalCredits!._uiIsUpdating, 120);
        Game.Wait(0.6);
    }
}
