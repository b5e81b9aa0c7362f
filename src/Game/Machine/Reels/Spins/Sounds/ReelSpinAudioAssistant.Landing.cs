using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class ReelSpinAudioAssistant
{
    // Scatters and bonus symbols that have landed in this spin: each sounds higher than the one before.
    private int _scattersLanded;
    private int _bonusesLanded;
    private double _lastLandingSoundTime = -1;

    /// <summary>Lets the rising sounds begin at their lowest again.</summary>
    public void ResetForSpin()
    {
        _scattersLanded = _bonusesLanded = 0;
        _lastLandingSoundTime = -1;
    }

    /// <summary>Plays the sounds of a segment that starts on a reel.</summary>
    public void PlaySFX(ReelSpinInfo info, int reelId)
    {
        if (!AudioPlayer.instance.Exists() || _reelSpinManager._reelSpinList is not { } list)
            return;
        var symbols = ReelManagerView.instance.OrNull()?.GetSymbols(reelId, false) ?? [];
        for (var i = 0; i < info._sfx.Count; i++)
        {
            var id = info._sfx[i];
            var landed = -1;
            if (id is ReelSpinSFX.ScatterLand or ReelSpinSFX.CommonLandingSound)
            {
                if (Count(symbols, SymbolValue.Hi_Scatter, list) is > 0 and var scatters)
                {
                    id = ReelSpinSFX.ScatterLand;
                    landed = _scattersLanded;
                    if (!info._quickStop)
                        _scattersLanded += scatters;
                    AnnounceMissing(info, reelId, list, _scattersLanded);
                }
                if (Count(symbols, SymbolValue.Hi_Bonus, list) is > 0 and var bonuses)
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
                if (HasJustSounded)
                    continue;
                if (Array.Exists(symbols, symbol => symbol.SymbolDataValueEquals(SymbolValue.Hi_Wild)))
                {
                    id = ReelSpinSFX.WildLand;
                    _lastLandingSoundTime = Time.Now;
                }
            }
            if (id == ReelSpinSFX.CommonLandingSound && list._customLandingSounds.Length > 0)
            {
                foreach (var own in list._customLandingSounds)
                    if (Array.Exists(symbols, symbol => symbol.SymbolDataValueEquals(own._value)))
                        PlayTracked(own._sound, 0);
                _lastLandingSoundTime = Time.Now;
            }
            PlayFromTable(id, landed, info._sfxTime);
        }
    }

    private bool HasJustSounded => _lastLandingSoundTime == Time.Now;

    private void PlayFromTable(ReelSpinSFX id, int landed, float time)
    {
        var isExpected = id == ReelSpinSFX.ThemeLaughingHead && CustomBrisbowUiSetup.useLaughingHead
            || id == ReelSpinSFX.ThemeReelAnimation && CustomBrisbowUiSetup.useReelAnimation;
        if (isExpected && !_sfxDict.ContainsKey(id))
            Logger.LogError("NO SFX found for ID: " + id);
        if (_sfxDict.GetValueOrDefault(id) is not { Count: > 0 } clips)
            return;
        var clip = clips[landed >= 0 ? Math.Min(landed, clips.Count - 1) : Dice.Shared.Next(clips.Count)];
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
        if (!info._quickStop && reelId < list._oneMoreSoundReelCutoff && _reelSpinManager._currentSequence?._type
            is ReelSpinSequence.ReelSpinSequenceType.NormalSpin or ReelSpinSequence.ReelSpinSequenceType.FeatureAnticipate)
        {
            var needed = SlotMachine.instance!._scatterWinCount;
            var announcement = needed > 3 && needed - landed == 2 ? ReelSpinSFX.VOTwoMore
                : needed - landed == 1 ? ReelSpinSFX.VOOneMore
                : ReelSpinSFX.None;
            if (_sfxDict.GetValueOrDefault(announcement) is [{ _audioClip: not null } clip, ..])
                AudioPlayer.instance!.PlaySoundEffectForTime(clip, 0);
        }
        _lastLandingSoundTime = Time.Now;
    }

    private static int Count(ReelSymbol[] symbols, SymbolValue value, ReelSpinList list)
    {
        var count = 0;
        foreach (var symbol in symbols)
            if (symbol._SpriteData is { } data
                && (data._symbolValue == value
                    || list._useOverride && list.IsSearchedForSymbolValue(data._symbolValue)))
                count++;
        return count;
    }
}
