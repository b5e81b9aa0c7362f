/*
 * Runs the pick game over a model that has fixed, in Decide, what each successive pick will hold,
 * so the choice of box changes only where a prize appears. Play is the main routine: for each
 * round it deals the boxes, waits until the model says the round is over, then opens the remaining
 * boxes. Clicks come in beside it through Pick, which moves the model on at once and leaves the
 * showing to a Present routine. The two meet in the model's IsRoundOver and in _takesPicks.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The bonus game in which the player opens boxes until one ends it;
/// each play that the spin won is a round.
/// </summary>
public sealed partial class ProgressivePickGame : MiniGameBase
{
    private const float FADE_TIME = 0.6f;
    private const float DEAL_TIME = 0.06f;
    private const float CAPTION_TIME = 0.5f;

    private readonly List<PickBox> _boxes = [];
    private Group? _controls;
    private bool _takesPicks;
    private int _prizesOfRound;
    /// <summary>
    /// The number on screen at this moment, which lags behind the model's Won while it counts up.
    /// </summary>
    private double _shownTotal;
    private Tween? _counting;

    private ProgressivePickGameModel _game => (ProgressivePickGameModel)Result;

    protected override (double Val, double Val2) TrackingValues => (_game.Picks, _game.Rounds);

    // What a machine has not dressed sounds as in every other.
    private static AudioPlayerGlobalAudio? Catalogue => AudioPlayer.instance.OrNull()?._globalAudio;

    /// <summary>
    /// Places beyond the prizes become ends: 12 places with 9 prizes give 3 ends in each round.
    /// </summary>
    public override IBonusGameResult Decide(SlotMachineModel model, int plays) =>
        new ProgressivePickGameModel(_prizes, _places.Length, plays, PrizeUnit(model), model.SecureRnd);

    protected override void OnCreated()
    {
        base.OnCreated();
        _stage.Alpha = 0;
    }

    protected override void StartGame()
    {
        var machine = SlotMachine.instance!;
        _controls = machine._uiManagerSlotMachine.OrNull()?._uiRoot?.Require<Group>();
        // Kept in the field so that OnDestroyed names the same clip that was started here.
        _music ??= Catalogue?._bonusMusicClip;
        MusicController.instance.OrNull()?.PlayInterlude(_music);
        StartRoutine(Play());
    }

    protected override IEnumerator Leave()
    {
        _controls.OrNull()?.FadeTo(1, FADE_TIME);
        UITools.TweenTextOutLeft(_message.Node, CAPTION_TIME, delay: 0, onComplete: null);
        yield return _stage.FadeTo(0, FADE_TIME);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Brings the controls back at once even if the game goes away without Leave having run.
        _controls.OrNull()?.FadeTo(1, seconds: 0);
        MusicController.instance.OrNull()?.PlaySavedMusic(interlude: _music);
    }

    private IEnumerator Play()
    {
        _controls?.FadeTo(0, FADE_TIME);
        yield return _stage.FadeTo(1, FADE_TIME);
        while (_game.NextRound())
        {
            yield return Deal();
            _takesPicks = true;
            // The click that ends the round sets this before its box has opened; the wait at the
            // start of ShowTheRest leaves time for that.
            while (!_game.IsRoundOver)
                yield return null;
            yield return ShowTheRest();
        }
        EndGame();
    }

    private IEnumerator Deal()
    {
        _message.Text = _game.Rounds > 1 ? string.Format(_roundText, _game.Round, _game.Rounds) + _pickText : _pickText;
        UITools.TweenTextInFromRight(_message.Node, CAPTION_TIME, delay: 0, onComplete: null);
        _prizesOfRound = 0;
        // The old boxes shrink away while the new ones are dealt, so each destroys itself when its
        // own tween is done.
        foreach (var old in _boxes)
            old.Node.ScaleTo(0, 0.2f).OnDone(() => old.Node.Destroy());
        _boxes.Clear();
        if (_game.Round > 1)
            _host?.Play(_host.Set!.Default, blend: 0.3f);
        _dealSound.Play();
        // Y is turned over, as drawings count downwards: a place at (783, 284) lands at (100, 100)
        // on the shelf.
        foreach (var place in _places)
        {
            var box = _box.Spawn(_shelf).Get<PickBox>()!;
            box.Node.SetLayerInTree(_shelf.Layer);
            // Places count from the screen's upper left corner, and the shelf stands in its middle.
            box.Node.LocalPosition = new Vector3(place.X - 683, 384 - place.Y, 0);
            box.Node.LocalScale = Vector3.Zero;
            box.Node.ScaleTo(1, 0.35f).Ease(Ease.OutBack);
            // Clicks during the deal do nothing, because _takesPicks is still false from the last
            // round's final pick.
            box._button.Clicked += () => Pick(box);
            _boxes.Add(box);
            yield return Wait.Seconds(DEAL_TIME);
        }
    }

    private void Pick(PickBox box)
    {
        if (!_takesPicks || box.IsOpen)
            return;
        var content = _game.Pick();
        _takesPicks = !_game.IsRoundOver;
        // Won is read now, as a further pick may raise it while this box is still opening.
        StartRoutine(Present(box, content, _game.Won));
    }

    private IEnumerator Present(PickBox box, double content, double total)
    {
        _openSound.Play();
        yield return box.Open(content, isPicked: true);
        var isEnd = content == ProgressivePickGameModel.END;
        _host?.Play(isEnd ? "sigh" : "cheer", blend: 0.15f);
        if (isEnd)
        {
            (_endSound ?? Catalogue?._badPickSounds.FirstOrDefault()).Play();
            _message.Text = string.Format(_endText, HelperMethods.FixRounding(total));
            yield break;
        }
        var rising = _prizeSounds.Length > 0 ? _prizeSounds : Catalogue?._goodPickSounds;
        // With three sounds, the first four prizes of a round play numbers 0, 1, 2 and 2.
        if (rising?.Length > 0)
            rising[Math.Min(_prizesOfRound, rising.Length - 1)].Play();
        _prizesOfRound++;
        ThrowCoins(box.Node, _total.Node);
        // A new count starts from where the old one was stopped: if 0 to 100 is cut off at 60 by a
        // prize of 50, the next runs from 60 to 150.
        _counting?.Kill();
        _counting = Tweens.Number(this, _shownTotal, total, 0.5f, shown =>
        {
            _shownTotal = shown;
            _total.SetNumber(shown);
        });
    }

    private IEnumerator ShowTheRest()
    {
        yield return Wait.Seconds(_endTime);
        var rest = _boxes.FindAll(box => !box.IsOpen);
        if (rest.Count > 0)
            _openSound.Play();
        foreach (var box in rest)
        {
            // Reveal hands out what is left in the model's order without touching Won or Picks;
            // after 5 picks from 12 boxes, it gives the other 7 contents.
            box.Open(_game.Reveal(), isPicked: false);
            yield return Wait.Seconds(DEAL_TIME);
        }
        yield return Wait.Seconds(_lookTime);
    }
}
