/*
 * Runs the level-up screen as a timed script. StartAnimation holds the machine, turns the badge to
 * the new level and pairs boxes with prizes in _filled; WaitForShowingResult then waits for a tap,
 * opens the boxes, waits again and sends the prizes off; FinalizeAnim releases the machine. Taps
 * reach the script only through _isTapped, which Advance sets and WaitForTap checks once a frame.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The level-up screen: the new level, and a box for each prize. Left alone, it goes on by itself.</summary>
public class LevelUpBoxes : LevelUpAnimationBase
{
    /// <summary>
    /// Covers the entrance in ShowLevel, whose last step, the hints, ends at 1.1 + 0.25 = 1.35
    /// seconds.
    /// </summary>
    private const float ENTRANCE_SECONDS = 1.4f;
    private const float SECONDS_BETWEEN_BOXES = 0.6f;

    /// <summary>Everything but the boxes.</summary>
    public Group _stage = null!;
    public Picture _rays = null!;
    public Node _badge = null!;
    public Label _level = null!;
    public Picture _words = null!;
    public Particles _confetti = null!;
    public Particles _sparks = null!;
    public Group _hints = null!;
    public LevelUpBox[] _boxes = [];
    public Node _collect = null!;

    /// <summary>Seconds that it waits for each tap.</summary>
    public float _patience = 5;

    /// <summary>Seconds that it waits for each tap while the machine spins by itself.</summary>
    public float _autoSpinPatience = 1.2f;

    // In the order in which they open.
    private readonly List<LevelUpBox> _filled = [];
    /// <summary>
    /// Stays set until the boxes are open, so a tap during the entrance ends the first wait at
    /// once.
    /// </summary>
    private bool _isTapped;

    private static MusicClip? Music => AudioPlayer.instance.OrNull()?._globalAudio?._levelUpMainMusic;

    private static bool IsAutoSpinning => SlotMachine.instance.OrNull()?._isAutoSpinning == true;

    public override void StartAnimation()
    {
        _shown = true;
        _block = true;
        AudioPlayer.instance?.PlaySoundEffect(AudioPlayer.instance._globalAudio?._levelUpTrigger);
        AudioPlayer.instance?._globalVo?._levelUpVO.Play(ENTRANCE_SECONDS);
        // A machine that spins by itself is back before other music has come in.
        if (!IsAutoSpinning)
            MusicController.instance.OrNull()?.PlayInterlude(Music);
        ShowLevel(Brain.instance._xp!._expLevel);
        // Zip stops at the shorter side: a box without a prize gets no Arrive and stays out of
        // _filled.
        foreach (var (box, prize) in _boxes.Zip(Brain.instance._levelUpModel!._prizes))
        {
            box._button.Clicked += () => OpenFirst(box);
            // The count is read before the box is added. The first box hops at 0.8 and rocks from
            // 1.4 seconds, the third at 1.1 and 3.4; steps of one second keep neighbours from
            // rocking together.
            box.Arrive(prize, delay: 0.8f + 0.15f * _filled.Count, rockDelay: ENTRANCE_SECONDS + _filled.Count);
            _filled.Add(box);
        }
    }

    public override IEnumerator WaitForShowingResult()
    {
        yield return Wait.Seconds(ENTRANCE_SECONDS);
        if (_filled.Count > 0)
            yield return WaitForTap();
        _hints.FadeTo(0, 0.2f);
        // Loops over a copy, because a click between two boxes makes OpenFirst reorder _filled,
        // and changing a list while it is enumerated throws.
        foreach (var box in _filled.ToArray())
        {
            box.Open();
            yield return Wait.Seconds(SECONDS_BETWEEN_BOXES);
        }
        // A tap on the second box is no wish to miss its prize.
        _isTapped = false;
        _collect.Active = true;
        yield return _collect.ScaleTo(0.01f, 0.3f).From().Ease(Ease.OutBack);
        yield return WaitForTap();

        _stage.FadeTo(0, 0.35f);
        foreach (var box in _filled)
            box.Deliver();
        yield return Wait.Seconds(LevelUpBox.FLIGHT_SECONDS);
        // The last step of the flights, with their sound.
        yield return null;
    }

    /// <summary>
    /// Can run twice, as OnDestroyed calls it too. The flags are static and outlive the screen, so
    /// without that call a screen destroyed midway would leave the machine held.
    /// </summary>
    public override void FinalizeAnim()
    {
        _shown = false;
        _block = false;
        MusicController.instance.OrNull()?.PlaySavedMusic(interlude: Music);
    }

    [Bindable]
    public override void Advance() => _isTapped = true;

    protected override void OnUpdate()
    {
        if (Input.WasReleased(Key.Space))
            Advance();
    }

    protected override void OnDestroyed() => FinalizeAnim();

    /// <summary>
    /// Clicking the third of A, B, C makes the order C, A, B. The click counts as a tap as well, so
    /// opening begins with that box.
    /// </summary>
    private void OpenFirst(LevelUpBox box)
    {
        _filled.Remove(box);
        _filled.Insert(0, box);
        Advance();
    }

    private IEnumerator WaitForTap()
    {
        // The patience is picked once per wait; auto-spin switched on or off meanwhile counts from
        // the next wait.
        var end = Time.Now + (IsAutoSpinning ? _autoSpinPatience : _patience);
        while (!_isTapped && Time.Now < end)
            yield return null;
    }

    private void ShowLevel(int newLevel)
    {
        var words = _words.Node;
        var rays = _rays.Node;
        // Has to be read before the words are moved onto the badge, from where they fly back to
        // this place.
        var wordsRest = words.LocalPosition;
        _level.SetNumber(newLevel - 1);
        _badge.LocalScale = Vector3.Zero;
        words.LocalScale = Vector3.Zero;
        rays.LocalScale = Vector3.Zero;
        _badge.LocalAngle = 300;
        words.LocalPosition = _badge.LocalPosition;
        rays.TurnTo(360, 30).Ease(Ease.Linear).Loops(-1);
        new Sequence(this)
            .At(0, _stage.FadeTo(1, 0.25f))
            .At(0, _badge.ScaleTo(1, 0.45f).Ease(Ease.OutBack))
            .At(0, _badge.TurnTo(0, 0.45f).Ease(Ease.OutCubic))
            .At(0.4f, words.ScaleTo(1, 0.4f).Ease(Ease.OutBack))
            .At(0.4f, words.MoveLocalTo(wordsRest, 0.4f).Ease(Ease.OutBack))
            .At(0.4f, rays.ScaleTo(1, 0.6f).Ease(Ease.OutCubic))
            .At(1.1f, _hints.FadeTo(1, 0.25f));
        // The label is squeezed to no width by 0.42 + 0.1 = 0.52 seconds, and Turn swaps the old
        // number for the new one while it can't be seen.
        new Sequence(this).Pause(0.42f)
            .Then(_level.Node.ScaleTo(new Vector3(0, 1, 1), 0.1f).Ease(Ease.InQuad))
            .Call(() => Turn(newLevel))
            .Then(_level.Node.ScaleTo(1, 0.3f).Ease(Ease.OutBack));
    }

    private void Turn(int newLevel)
    {
        _level.SetNumber(newLevel);
        _sparks.Burst(24);
        _confetti.Play();
    }
}
