/*
 * Plays a run whose prizes are drawn beforehand by Decide, so taps change the show and not the
 * coins. StartGame fills the boxes and starts Play, which brings in the orchard, runs the rounds
 * and goes on to Finish; EndBonusGame breaks Play off and starts Finish itself. Finish sets the
 * counter to the sum of the baskets, adds the boxes one by one and closes. _isEnding keeps Finish
 * from starting twice, and _hasLeftOrchard lets LeaveOrchard hand camera, runner and machine back
 * just once.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The Windfall Run: the reels make way, and Vesko leaps at the baskets of the orchard.
/// Left alone, he does it by himself. At the end the machine's nest boxes pay, too.
/// </summary>
public sealed partial class VeskoBonusGame : MiniGameBase
{
    public static VeskoBonusGame? instance;

    /// <summary>Brings title and boxes in by itself, and has the clip "out".</summary>
    public Animator? _screen;
    public AnimalContainer[] _boxes = [];
    public Label? _total;
    public MusicClip? _music;
    public SoundClip? _titleSound;
    public SoundClip? _boxSound;
    public SoundClip? _finishSound;

    /// <summary>The share of the runner's height by which the camera follows him.</summary>
    public float _cameraFollow;

    private SlotMachine _machine = null!;
    private RunningAnimationController _runner = null!;
    private Routine? _run;
    /// <summary>
    /// The coins on the counter: Spill adds each basket, and Finish sets the sum outright.
    /// </summary>
    private double _won;
    private bool _isEnding;
    private bool _hasLeftOrchard;

    // Where the camera stands while the game moves it; none while its animator does.
    private Vector3? _cameraHome;

    private WindfallPrizes Prizes => (WindfallPrizes)Result;

    private static Node Camera => CameraLocator.instance!._3DSceneBelow!.Node;

    public override IBonusGameResult Decide(SlotMachineModel model, int plays) => WindfallPrizes.Draw(model);

    /// <summary>Counts up what is still to come, and closes.</summary>
    public void EndBonusGame()
    {
        if (_isEnding || _run == null)
            return;
        // From here on Spill ignores a leap still under way, which would otherwise add its coins
        // on top of the full sum.
        _isEnding = true;
        StopRoutine(_run);
        StartRoutine(Finish());
    }

    protected override void StartGame()
    {
        instance = this;
        _machine = SlotMachine.instance!;
        _runner = RunningAnimationController.instance!;
        var nests = _machine.Node.GetBelow<ReelHolderMachine>()!;
        // Prizes.Boxes and the machine's containers need at least as many entries as _boxes; a
        // container without an animal lends the first sprite.
        for (var i = 0; i < _boxes.Length; i++)
            _boxes[i].SetValue(Prizes.Boxes[i], nests._animalContainers[i].Animal ?? nests._animalSprites[0]);
        _run = StartRoutine(Play());
    }

    protected override void OnLateUpdate()
    {
        if (_cameraHome is not { } home)
            return;
        var aim = home + new Vector3(0, _runner.Altitude * _cameraFollow, 0);
        // Closes a share of the gap in each frame, a tenth at 60 frames a second. The cap keeps a
        // frame longer than a sixth of a second from overshooting the aim.
        Camera.LocalPosition = Vector3.Lerp(Camera.LocalPosition, aim, Math.Min(1, 6 * Time.Delta));
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // Another game may have taken the place meanwhile, and must keep it.
        if (instance == this)
            instance = null;
        // Without a run, StartGame has not set up the machine and the runner, and nothing needs
        // undoing.
        if (_run != null)
            LeaveOrchard();
    }

    private IEnumerator Play()
    {
        _runner.ShowDebugUi(false);
        _machine.SetUiActive(false);
        _machine._reelHolderAnimator?.SetTrigger("BonusGameStart");
        CameraAnimator.instance!.Animate("VeskoBonusEnter", TakeCamera);
        MusicController.instance.OrNull()?.PlayBonusMusic(_music, delay: 0);
        _runner.ChangeSpeed(_rounds[0]._speed, delayTweens: 0);
        yield return Wait.Seconds(0.6);
        _runner.SwitchGroundTiles(toBonus: true);
        _titleSound.Play();
        _runner.RandomGrumvexTaunt();
        yield return Wait.Seconds(0.6);
        // Rounds beyond the configured ones repeat the last: with two in _rounds, a third set of
        // prizes runs like the second. At least one must be configured.
        for (var round = 0; round < Prizes.Rounds.Length; round++)
            yield return PlayRound(_rounds[Math.Min(round, _rounds.Length - 1)], Prizes.Rounds[round]);
        // Set before Finish, so that EndBonusGame can no longer start a second one beside it.
        _isEnding = true;
        yield return Finish();
    }

    private IEnumerator Finish()
    {
        _hint!.Active = false;
        // Brings in the baskets that were skipped, too. With a total of 1000 and boxes of 50, 30
        // and 20, the counter jumps to 900, then climbs to 950, 980 and 1000.
        var inAllBaskets = Prizes.Total - Prizes.Boxes.Sum();
        ShowWon(inAllBaskets);
        var outOfSight = _runner._grumvexRoot.Position with { X = _plantX + 6 };
        _runner.MoveGrumvex(outOfSight, Vector3.Zero, animTime: 1);
        yield return Wait.Seconds(0.7);
        _runner.ShowSpeed(false);
        _runner.SetTargetSpeed(0);
        // He cheers only once the ground stands still.
        while (_runner.GroundSpeed > 0)
            yield return null;
        _runner.Cheer();
        _finishSound.Play();
        yield return Wait.Seconds(1);
        for (var i = 0; i < _boxes.Length; i++)
        {
            _boxes[i].Hop();
            _boxSound.Play();
            ShowWon(_won + Prizes.Boxes[i]);
            yield return Wait.Seconds(0.3);
        }
        yield return Wait.Seconds(0.6);
        _screen!.Play("out");
        LeaveOrchard();
        yield return Wait.Seconds(0.6);
        EndGame();
    }

    /// <summary>
    /// Takes the new sum, not the amount to add.
    /// </summary>
    private void ShowWon(double coins)
    {
        _won = coins;
        _total!.SetNumber(coins);
        // Completes a punch still running, so that the next starts from the resting scale and the
        // text doesn't stay swollen.
        Tween.Kill(_total.Node, complete: true);
        _total.Node.PunchScale(new Vector3(0.2f), 0.28f);
    }

    private void TakeCamera()
    {
        // The entry animation may end after the orchard has been left; taking the camera then
        // would switch its animator off again with nobody to switch it on.
        if (_hasLeftOrchard)
            return;
        CameraAnimator.instance!.SetAnimatorActive(false);
        _cameraHome = Camera.LocalPosition;
    }

    // Runs also when the game is taken away in its middle: the cameras outlive the machine.
    private void LeaveOrchard()
    {
        if (_hasLeftOrchard || CameraAnimator.instance.OrNull() is not { } camera)
            return;
        _hasLeftOrchard = true;
        // Back to where the animator left it, before that takes over again; clearing the home
        // stops OnLateUpdate from pulling at the camera.
        Camera.LocalPosition = _cameraHome ?? Camera.LocalPosition;
        _cameraHome = null;
        camera.SetAnimatorActive(true);
        camera.Animate("VeskoBonusExit", onComplete: null);
        // The camera is restored in any case, but with the runner gone or the lobby open, the
        // lane, machine and music are left alone.
        if (!_runner.Exists() || UiManager.instance.OrNull()?._state == UiState.Lobby)
            return;
        ClearLane();
        _runner.SwitchGroundTiles(toBonus: false);
        _runner.RestoreGrumvex(animTime: 2);
        _runner.MoveAtNormalSpeed();
        _runner.ShowDebugUi(true);
        _machine._reelHolderAnimator?.SetTrigger("BonusGameEnd");
        _machine.SetUiActive(true);
        MusicController.instance.OrNull()?.PlaySavedMusic(interlude: _music);
    }
}
