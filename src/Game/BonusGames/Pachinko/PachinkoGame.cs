/*
 * Draws the basket of each ball in Decide, before play, so that taps only reveal a settled result.
 * StartGame fades the stage in, after which Advance releases one ball for each tap in the drawn
 * order. Each ball runs its own Drop routine, so several can be in the air together. _dropped
 * counts the balls released and _landed those that have arrived; the routine that brings _landed
 * up to the number drawn ends the game.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The bonus game in which each tap drops a ball through pegs into a basket.
/// All baskets are drawn before the first ball falls.
/// </summary>
public sealed class PachinkoGame : MiniGameBase
{
    private const float FADE_TIME = 0.5f;
    private const float TIME_TO_ENJOY = 1.6f;

    /// <summary>Balls for each play that the spin has won.</summary>
    public int _balls = 10;
    public PachinkoBoard _board = null!;

    /// <summary>Everything that covers the machine.</summary>
    public Group _stage = null!;
    public Button _dropButton = null!;
    public Label _ballsText = null!;
    public Label _total = null!;

    /// <summary>Plays "cheer" for a basket of at least <see cref="_cheerFrom"/> bets.</summary>
    public Animator? _host;
    public double _cheerFrom;
    public SoundClip? _dropSound;
    public MusicClip? _music;

    private double _unit;
    private bool _takesTaps;
    private int _dropped;
    private int _landed;
    private double _won;

    /// <summary>The basket of each ball, by its place on the board.</summary>
    private sealed record Drops(int[] Baskets, double Total) : IBonusGameResult;

    /// <summary>
    /// Needs at least one drawn ball, since Max throws on an empty array.
    /// </summary>
    protected override (double Val, double Val2) TrackingValues =>
        (_drawn.Length, _drawn.Max(basket => _board._baskets[basket]._bets));

    private int[] _drawn => ((Drops)Result).Baskets;

    public override IBonusGameResult Decide(SlotMachineModel model, int plays)
    {
        var drawn = new int[_balls * plays];
        for (var ball = 0; ball < drawn.Length; ball++)
            drawn[ball] = model.SecureRnd.DrawIndex(_board._baskets, basket => basket._weight);
        // Each prize is rounded before it is added, just as Drop adds them later: two balls worth
        // 12.5 each count as 12 + 12 = 24, not 25.
        return new Drops(drawn, drawn.Sum(basket => _board._baskets[basket].Prize(PrizeUnit(model))));
    }

    public override void Advance()
    {
        base.Advance();
        if (!_takesTaps || _dropped == _drawn.Length)
            return;
        var basket = _board._baskets[_drawn[_dropped]];
        // Counted at the tap rather than at the landing, so that a quick second tap takes the next
        // ball's basket.
        _dropped++;
        StartRoutine(Drop(basket));
        ShowBallsLeft();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _stage.Alpha = 0;
    }

    protected override void StartGame()
    {
        _unit = PrizeUnit(SlotMachine.instance!._model!);
        foreach (var basket in _board._baskets)
            basket.ShowPrize(_unit);
        ShowBallsLeft();
        MusicController.instance.OrNull()?.PlayInterlude(_music);
        AudioPlayer.instance.OrNull()?._globalVo?._youWonPachinko.Play(delay: FADE_TIME);
        // Until the fade is done, Advance lets no ball go.
        _stage.FadeTo(1, FADE_TIME).OnDone(() => _takesTaps = true);
    }

    protected override IEnumerator Leave()
    {
        yield return _stage.FadeTo(0, FADE_TIME);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        MusicController.instance.OrNull()?.PlaySavedMusic(interlude: _music);
    }

    private void ShowBallsLeft()
    {
        _ballsText.SetNumber(_drawn.Length - _dropped);
        _dropButton.Interactable = _dropped < _drawn.Length;
    }

    private IEnumerator Drop(PachinkoBasket basket)
    {
        _dropSound.Play();
        yield return _board.Drop(basket);
        // Added only on landing, so the total shown never runs ahead of the balls.
        _won += basket.Prize(_unit);
        _total.SetNumber(_won);
        _total.Node.LocalScale = new(1.25f);
        _total.Node.ScaleTo(1, 0.3f);
        ThrowCoins(basket.Node, CreditBalance.instanceTotalCredits.OrNull()?._coinTarget);
        if (basket._bets >= _cheerFrom)
            _host?.Play("cheer", blend: 0.15f);
        _landed++;
        // Compares landings, not taps: if the tenth of ten balls is released while three others
        // still fall, only the last of the four to land goes on to EndGame.
        if (_landed < _drawn.Length)
            yield break;
        yield return Wait.Seconds(TIME_TO_ENJOY);
        EndGame();
    }
}
