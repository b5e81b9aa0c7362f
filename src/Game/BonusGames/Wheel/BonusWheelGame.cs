/*
 * Runs a wheel whose stops are already settled: StartGame takes the slices drawn by Decide and
 * hands them to the wheel. From there events drive the game: the faded-in stage shows the wheel,
 * its arrival brings the spin button, each stop goes to CountPrize, and the last one starts
 * Finish, which ends the game. The machine's jackpot counter is borrowed at the start and goes
 * back in Leave or OnDestroyed, whichever comes first.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The bonus game in which the player spins a wheel of prizes;
/// a progressive jackpot is handed over on it too.
/// </summary>
public sealed partial class BonusWheelGame : MiniGameBase
{
    private const float FADE_TIME = 0.5f;
    private const float COUNT_TIME = 1;
    private const float TIME_TO_ENJOY = 1.8f;

    public BonusWheel? _wheel;

    /// <summary>Everything that covers the machine.</summary>
    public Group? _stage;

    /// <summary>The text that wishes luck, then counts the prize.</summary>
    public Label? _prizeText;

    /// <summary>The machine's progressive counter moves here meanwhile.</summary>
    public Node? _counterPlace;
    public MusicClip? _music;

    private double _won;
    /// <summary>
    /// Set only while the counter is borrowed; place and scale are local ones.
    /// </summary>
    private (Node Node, Vector3 Place, Vector3 Scale)? _counterHome;

    protected override (double Val, double Val2) TrackingValues => (_wheel!.SliceAtPointer, Drawn.Jackpot);

    private Stops Drawn => (Stops)Result;

    public override void Advance()
    {
        base.Advance();
        _wheel!.SpinOrHurry();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _stage!.Alpha = 0;
    }

    protected override void StartGame()
    {
        var machine = SlotMachine.instance!;
        var model = machine._model!;
        // Needed before the wheel arrives, since ShowSpinButton does nothing while no winning
        // slice is left to spin to.
        _wheel!.SetWinningSlice(Drawn.Slices);
        _wheel.OnShowComplete += _wheel.ShowSpinButton;
        _wheel.OnSpinComplete += CountPrize;
        _wheel.OnAllSpinsComplete += _ => StartRoutine(Finish());
        // The same unit as in Decide, so the slices agree with the total drawn there: 5 bets at a
        // unit of 100 show as 500.
        double[] prizes = [.. _prizes.Select(prize => prize._bets * PrizeUnit(model))];
        _wheel.Init(prizes, show: false, Drawn.OffersJackpot);
        _stage!.FadeTo(1, FADE_TIME).OnDone(_wheel.Show);
        BorrowCounter(machine._uiManagerSlotMachine.OrNull()?._jackpotPos);
        MusicController.instance.OrNull()?.PlayInterlude(_music);
    }

    protected override IEnumerator Leave()
    {
        _wheel!.Hide();
        ReturnCounter();
        yield return _stage!.FadeTo(0, FADE_TIME).Delay(0.3f);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ReturnCounter();
        MusicController.instance.OrNull()?.PlaySavedMusic(interlude: _music);
    }

    private void BorrowCounter(Node? counter)
    {
        if (_counterPlace == null || !counter.Exists())
            return;
        _counterHome = (counter, counter.LocalPosition, counter.LocalScale);
        // Keeps the counter's own depth, so that it moves only across the screen.
        counter.MoveTo(_counterPlace.Position with { Z = counter.Position.Z }, FADE_TIME);
        counter.ScaleTo(_counterPlace.LocalScale, FADE_TIME);
    }

    private void ReturnCounter()
    {
        if (_counterHome is not { } home || !home.Node.Exists())
            return;
        // Cleared first, so that the call from OnDestroyed after Leave finds nothing to do.
        _counterHome = null;
        home.Node.MoveLocalTo(home.Place, FADE_TIME);
        home.Node.ScaleTo(home.Scale, FADE_TIME);
    }

    private void CountPrize(BonusWheelSlice slice)
    {
        _prizeText?.Node.PunchScale(new Vector3(0.25f), 0.4f);
        // A jackpot stays out of the running sum; Finish shows its coins in a window.
        if (slice.IsJackpot)
        {
            _prizeText?.Text = "JACKPOT!";
            return;
        }
        var before = _won;
        _won += slice.Value;
        // Counts on from the earlier sum: wins of 300 and 200 run from 0 to 300, then from 300 to
        // 500.
        Tweens.Number(this, before, _won, COUNT_TIME, amount => _prizeText?.SetNumber(amount));
    }

    private IEnumerator Finish()
    {
        yield return Wait.Seconds(TIME_TO_ENJOY);
        if (Drawn.Jackpot > 0)
            yield return CelebrateJackpot();
        EndGame();
    }

    private IEnumerator CelebrateJackpot()
    {
        SlotMachine.instance!.SetAutoSpin(false);
        // Raised before the window opens, because the loop below ends as soon as it finds the flag
        // lowered.
        JackpotWinnerDialog._blockReels = true;
        UiManager.instance.ShowJackpotWinnerWindow(Drawn.Jackpot);
        while (JackpotWinnerDialog._blockReels)
            yield return null;
    }
}
