/*
 * Sends experience to the level bar as a burst of stars. SpewFakeStars works out their number and
 * spacing, and LaunchStars copies the sample flight for each star, gives it a share of the
 * experience and hands it to MoveCoin, which credits the share on landing. _spewingStars is raised
 * while a burst is being launched, and both the level-up celebration and EndDisabling wait for it
 * to fall to zero.
 */
using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class SpewManager
{
    private const int _FEWEST_STARS = 3;
    private const float _HIT_BEFORE_LANDING = -0.1f;
    private const float _HIT_AFTER_LANDING = 0.1f;

    private int _spewingStars;
    private bool _currentFromSpin;
    private AudioSource? _starsAudioSource;

    /// <summary>
    /// Sends stars with experience to the level bar; <paramref name="starAmount"/> 1 is eight of them.
    /// The offsets in depth change nothing.
    /// </summary>
    public void SpewFakeStars(float starAmount, Node? startT, Node endT, Action? onFirstHitCB, Action? onLastHitCB,
        FlowControl? flowControl, bool fromBonusXpMsg, double totalXp, bool noCurve, float minUp, float maxUp,
        bool fromSpin, float zOffsetStart, float zOffsetEnd, float speedMod = 1)
    {
        var sample = new Flight
        {
            Type = TreasureCoin.Type.Star,
            To = endT.Position,
            End = endT,
            Speed = speedMod * 0.3f,
            MinUp = minUp,
            MaxUp = maxUp,
            IsStraight = noCurve,
        };
        // An amount of 1 gives 8 stars, while 0.25 would give 2 and is raised to 3.
        var stars = Math.Max(_FEWEST_STARS, (int)MathF.Round(starAmount * 8));
        if (Brain._slowDevice)
            stars = Math.Clamp(stars / 3, 2, _MOST_ON_SLOW_DEVICE);
        // The whole burst leaves within about 0.2 seconds at normal speed, whatever its size: 8
        // stars go 0.025 seconds apart.
        var interval = 0.2f / speedMod / stars;
        StartRoutine(LaunchStars(sample, stars, interval, startT, fromBonusXpMsg, totalXp, fromSpin, flowControl,
            onFirstHitCB, onLastHitCB));
    }

    private IEnumerator LaunchStars(Flight sample, int stars, float interval, Node? start, bool isSpread,
        double totalXp, bool fromSpin, FlowControl? gate, Action? first, Action? last)
    {
        while (_starQueue.Count == 0)
            yield return null;
        _spewingStars++;
        _currentFromSpin = fromSpin;
        // Shares are whole numbers and the last star takes the rest: 100 over 8 stars rounds 12.5
        // to 12, so seven bring 12 and the last 16. When rounding goes up, the Math.Min below
        // keeps the sum from passing the total.
        var perStar = Math.Round(totalXp / stars);
        var added = 0.0;
        first += StartStarSound;
        last += EndStarSound;
        for (var i = 0; i < stars; i++)
        {
            var isHurried = gate?._enabled == false;
            // The first and the last star fly in any case, since others wait for them.
            if (isHurried && i > 0)
                i = stars - 1;
            // A star that cannot fly adds nothing to the running sum, so its share is left for the
            // last star or the credit after the loop.
            if (!start.Exists() || _starQueue.Count == 0)
                continue;
            var isLast = i == stars - 1;
            var xp = isLast ? totalXp - added : Math.Min(perStar, totalXp - added);
            added += xp;
            StartRoutine(MoveCoin(sample with
            {
                From = start.Position + (isSpread ? AroundBanner() : Vector3.Zero),
                Credits = xp,
                Hit = isLast ? first + last : first,
                HitDelay = isLast ? _HIT_AFTER_LANDING : _HIT_BEFORE_LANDING,
            }));
            // Cleared only once a star has really set out, so the first-hit callback goes to the
            // first star that flies and is called once.
            first = null;
            if (isLast)
                last = null;
            yield return Wait.Seconds(interval);
        }
        if (added < totalXp)
            ExpManager.instance.OrNull()?.AddExperienceToView(totalXp - added);
        _spewingStars--;
        // Whoever waits for the last star hears of it even when it could not fly.
        last?.Invoke();
    }

    private static Vector3 AroundBanner() =>
        new(float.Lerp(-400, 500, Dice.Shared.NextSingle()), float.Lerp(100, 200, Dice.Shared.NextSingle()), 0);

    private void StartStarSound()
    {
        var isWanted = UiManager.IsInLobby()
            || SlotMachine.instance.OrNull()?._themeConfig?._playExperienceSound == true;
        // One sound serves overlapping bursts, and stars from a spin start none.
        if (!_currentFromSpin && !_starsAudioSource.Exists() && isWanted)
            AudioPlayer.instance?.PlayRandomSoundEffect(AudioPlayer.instance._globalAudio?._starAccent,
                sourceCb: source => _starsAudioSource = source, finishCb: _ => _starsAudioSource = null);
    }

    private void EndStarSound()
    {
        if (_starsAudioSource.Exists())
            AudioPlayer.instance?.FadeAudioSource(_starsAudioSource, 0.2f, 0);
        // Forgotten at once rather than after the fade, so the next burst can start its own sound
        // meanwhile.
        _starsAudioSource = null;
    }
}
