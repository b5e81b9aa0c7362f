/*
 * Turns the sound ids of a starting segment into clips. PlaySFX looks at the reel's symbols, swaps
 * a general landing id for the scatter, bonus or wild one, and hands it to PlayFromTable, which
 * picks a clip from _sfxDict. The landing counters carry over from reel to reel and decide which
 * clip of a rising row is played, so ResetForSpin has to run between spins. _lastLandingSoundTime
 * is shared by announcements, wilds and custom landing sounds, and keeps them from piling up at
 * one moment.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class ReelSpinAudioAssistant
{
    // Scatters and bonus symbols that have landed in this spin: each sounds higher than the one before.
    // Those that a quick stop lands don't count, and so sound alike.
    private int _scattersLanded;
    private int _bonusesLanded;
    /// <summary>
    /// The Time.Now at which a landing was last marked; -1 when none has been in this spin.
    /// </summary>
    private double _lastLandingSoundTime = -1;

    /// <summary>Lets the rising sounds begin at their lowest again.</summary>
    public void ResetForSpin()
    {
        _scattersLanded = 0;
        _bonusesLanded = 0;
        _lastLandingSoundTime = -1;
    }

    /// <summary>Plays the sounds of a segment that starts on a reel.</summary>
    public void PlaySFX(ReelSpinInfo info, int reelId)
    {
        if (!AudioPlayer.instance.Exists() || _reelSpinManager._reelSpinList is not { } list)
            return;
        // Without a view the array is empty, so nothing counts as landed and the ids go to the
        // table as they are.
        var symbols = ReelManagerView.instance.OrNull()?.GetSymbols(reelId, includeExtra: false) ?? [];
        for (var i = 0; i < info._sfx.Count; i++)
        {
            var id = info._sfx[i];
            // Stays -1 unless a scatter or bonus is found, and PlayFromTable then draws any clip.
            var landed = -1;
            if (id is ReelSpinSFX.ScatterLand or ReelSpinSFX.CommonLandingSound)
            {
                var scatters = Count(symbols, SymbolValue.Hi_Scatter, list);
                if (scatters > 0)
                {
                    id = ReelSpinSFX.ScatterLand;
                    // Taken before this reel's scatters are added, so the first to land gets clip
                    // 0. If that reel brings two, the next reel with a scatter gets clip 2.
                    landed = _scattersLanded;
                    if (!info._quickStop)
                        _scattersLanded += scatters;
                    // Gets the count with this reel's scatters included, unlike the clip choice
                    // above.
                    AnnounceMissing(info, reelId, list, _scattersLanded);
                }
                var bonuses = Count(symbols, SymbolValue.Hi_Bonus, list);
                // Checked even after a scatter was found. On a reel with both, each counter rises
                // but the bonus sound is the one that plays.
                if (bonuses > 0)
                {
                    id = ReelSpinSFX.BonusLand;
                    landed = _bonusesLanded;
                    if (!info._quickStop)
                        _bonusesLanded += bonuses;
                    AnnounceMissing(info, reelId, list, _bonusesLanded);
                }
            }
            if (id is ReelSpinSFX.WildLand or ReelSpinSFX.CommonLandingSound)
            {
                // Skips the whole entry, custom sounds and table included. An id already changed
                // to a scatter or bonus doesn't come this way and still sounds.
                if (HasJustSounded)
                    continue;
                if (Array.Exists(symbols, symbol => symbol.SymbolDataValueEquals(SymbolValue.Hi_Wild)))
                {
                    id = ReelSpinSFX.WildLand;
                    _lastLandingSoundTime = Time.Now;
                }
            }
            // The id is still the common one only if no scatter, bonus or wild was found on the
            // reel.
            if (id == ReelSpinSFX.CommonLandingSound && list._customLandingSounds.Length > 0)
            {
                foreach (var own in list._customLandingSounds)
                    if (Array.Exists(symbols, symbol => symbol.SymbolDataValueEquals(own._value)))
                        PlayTracked(own._sound, time: 0);
                // Marks the moment even when none of the custom symbols was there.
                _lastLandingSoundTime = Time.Now;
            }
            PlayFromTable(id, landed, info._sfxTime);
        }
    }

    /// <summary>
    /// Exact equality is meant: it holds only while the clock still gives the very reading that was
    /// stored.
    /// </summary>
    private bool HasJustSounded => _lastLandingSoundTime == Time.Now;

    // The clips rise with the number that has landed before; -1 takes any.
    private void PlayFromTable(ReelSpinSFX id, int landed, float time)
    {
        // A missing entry is reported just for these two theme sounds while their switches are on;
        // for other ids it passes silently.
        var isExpected = (id == ReelSpinSFX.ThemeLaughingHead && CustomBrisbowUiSetup.useLaughingHead)
            || (id == ReelSpinSFX.ThemeReelAnimation && CustomBrisbowUiSetup.useReelAnimation);
        if (isExpected && !_sfxDict.ContainsKey(id))
            Logger.LogError("NO SFX found for ID: " + id);
        var clips = _sfxDict.GetValueOrDefault(id);
        if (clips == null || clips.Count == 0)
            return;
        // Beyond the end of the row the highest clip repeats: with 3 clips and 4 landed before,
        // index 2 is played.
        var choice = landed >= 0 ? Math.Min(landed, clips.Count - 1) : Dice.Shared.Next(clips.Count);
        var clip = clips[choice];
        // A looping clip is played only with a time above zero to limit it; a plain one needs
        // none.
        if (!clip._looping || time > 0)
            PlayTracked(clip, time);
    }

    private void PlayTracked(SoundClip? clip, float time)
    {
        if (clip?._audioClip != null)
            AudioPlayer.instance!.PlaySoundEffectForTime(clip, time, AddAudioSource, RemoveAudioSource);
    }

    // "One more!" is only news while reels are left to bring it, and only once at a time.
    private void AnnounceMissing(ReelSpinInfo info, int reelId, ReelSpinList list, int landed)
    {
        if (HasJustSounded)
            return;
        // With no current sequence the pattern fails and nothing is announced.
        var isAnnounced = _reelSpinManager._currentSequence?._type
            is ReelSpinSequence.ReelSpinSequenceType.NormalSpin
            or ReelSpinSequence.ReelSpinSequenceType.FeatureAnticipate;
        if (isAnnounced && !info._quickStop && reelId < list._oneMoreSoundReelCutoff)
        {
            var needed = SlotMachine.instance!._scatterWinCount;
            var missing = needed - landed;
            // With 3 needed and 2 landed, one is missing: "one more". Two missing is announced
            // when 5 are needed and 3 have landed, but not when 3 are needed and 1 has landed.
            // Zero or less stays silent.
            var announcement = missing switch
            {
                1 => ReelSpinSFX.VOOneMore,
                2 when needed > 3 => ReelSpinSFX.VOTwoMore,
                _ => ReelSpinSFX.None,
            };
            var clip = _sfxDict.GetValueOrDefault(announcement)?.FirstOrDefault();
            if (clip?._audioClip != null)
                AudioPlayer.instance!.PlaySoundEffectForTime(clip, time: 0);
        }
        // Set even if nothing was said, for instance in a quick stop, so a wild at the same moment
        // stays quiet.
        _lastLandingSoundTime = Time.Now;
    }

    private static int Count(ReelSymbol[] symbols, SymbolValue value, ReelSpinList list)
    {
        var count = 0;
        foreach (var symbol in symbols)
        {
            if (symbol._SpriteData is not { } data)
                continue;
            // Stand-ins count for whatever is asked.
            var isStandIn = list._useOverride && list.IsSearchedForSymbolValue(data._symbolValue);
            if (data._symbolValue == value || isStandIn)
                count++;
        }
        return count;
    }
}
