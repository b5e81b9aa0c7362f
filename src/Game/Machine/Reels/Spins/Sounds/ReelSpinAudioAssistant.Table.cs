/*
 * Builds _sfxDict, the table from sound id to clips that the landing code plays from.
 * SetupSoundDict writes it in layers, each replacing entries of the one before: shared catalogue,
 * announcer and custom landing sounds first, then the theme's overrides, then the cabinet's
 * sounds. It makes a whole new table each time, so whatever must outlast a rebuild is kept in
 * _cabinetSounds or the custom landing fields.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class ReelSpinAudioAssistant
{
    // Apart from the table, which is filled anew several times during a load.
    private readonly Dictionary<ReelSpinSFX, List<SoundClip>> _cabinetSounds = [];

    /// <summary>Fills the table from the shared catalogue, the announcer and the theme.</summary>
    public void SetupSoundDict()
    {
        // Without a catalogue the table stays as it was.
        if (AudioPlayer.instance.OrNull()?._globalAudio is not { } sounds)
            return;
        var voice = AudioPlayer.instance!._globalVo;
        var theme = SlotMachine.instance.OrNull()?._themeConfig;
        SoundClip[] nudges =
        [
            sounds._brisbow_nudge_1, sounds._brisbow_nudge_2, sounds._brisbow_nudge_3,
            sounds._brisbow_nudge_4, sounds._brisbow_nudge_5,
        ];
        // The nudges serve as the rising row when the catalogue has no scatter hits.
        var scatterHits = sounds._defaultScatterSymbolHits.Length > 0 ? sounds._defaultScatterSymbolHits : nudges;
        // The theme's sound comes first, then the first candidate that holds audio.
        var suspense = theme?._suspenseSound
            ?? FirstWithSound(sounds._brisbow_SFX_Riser_1, sounds._defaultSuspenseSound);
        var reelStop = theme?._reelStop ?? FirstWithSound(sounds._brisbow_normal_stop, sounds._defaultReelStop);
        // An announcer entry can be present with a null list when there is no voice or clip, so
        // readers must check the value and not just the key.
        _sfxDict = new()
        {
            [ReelSpinSFX.Build1] = [suspense],
            [ReelSpinSFX.BonusLand] = _customBonusLandSounds ?? [.. sounds._defaultBonusSymbolHits],
            [ReelSpinSFX.BonusTrigger] = [sounds._brisbow_bonus_trigger],
            [ReelSpinSFX.NormalReelStop] = [reelStop],
            [ReelSpinSFX.Shing] = [sounds._brisbow_shing],
            [ReelSpinSFX.WildLand] = _customWildLandSounds ?? [sounds._defaultWildSymbolHit],
            [ReelSpinSFX.Rumble] = [sounds._brisbow_rumble],
            [ReelSpinSFX.Cascade] = [sounds._brisbow_cascade],
            [ReelSpinSFX.RiserEnd] = [sounds._brisbow_riser_end],
            [ReelSpinSFX.RumbleV2] = [sounds._brisbow_rumble_v2],
            [ReelSpinSFX.RumbleV3] = [sounds._brisbow_rumble_v3],
            [ReelSpinSFX.ScatterLand] = _customScatterLandSounds ?? [.. scatterHits],
            [ReelSpinSFX.ScatterTrigger] = ListOrNull(voice?._brisbow_VO_bonus),
            [ReelSpinSFX.VOBonus] = ListOrNull(voice?._brisbow_VO_bonus),
            [ReelSpinSFX.VOOneMore] = ListOrNull(voice?._brisbow_VO_onemore),
            [ReelSpinSFX.VOChance] = ListOrNull(voice?._brisbow_VO_chance),
            [ReelSpinSFX.VODoubleWildChance] = ListOrNull(voice?._brisbow_VO_doublewildchance),
            [ReelSpinSFX.VORetrigger] = ListOrNull(voice?._brisbow_VO_Retrigger),
            [ReelSpinSFX.VOTwoMore] = ListOrNull(voice?._brisbow_VO_twomore),
            [ReelSpinSFX.VOBonusToWild] = ListOrNull(voice?._brisbow_VO_bonus_to_wild),
        };
        // Counts up from Nudge1, so the enum's nudge values must follow one another in the order
        // of this array.
        for (var i = 0; i < nudges.Length; i++)
            _sfxDict[ReelSpinSFX.Nudge1 + i] = [nudges[i]];
        // The order matters: index 0 goes to VO1Bonus, index 9 to the id nine places after it.
        SoundClip?[] bonuses =
        [
            voice?._brisbow_VO_1_Bonus, voice?._brisbow_VO_2_Bonus, voice?._brisbow_VO_3_Bonus,
            voice?._brisbow_VO_4_Bonus, voice?._brisbow_VO_5_Bonus, voice?._brisbow_VO_6_Bonus,
            voice?._brisbow_VO_7_Bonus, voice?._brisbow_VO_8_Bonus, voice?._brisbow_VO_9_Bonus,
            voice?._brisbow_VO_10_Bonus,
        ];
        for (var i = 0; i < bonuses.Length; i++)
            _sfxDict[ReelSpinSFX.VO1Bonus + i] = ListOrNull(bonuses[i]);
        // Replaces the whole list of an id with a single clip. That goes for landing ids too,
        // where it beats the custom lists and leaves no rising row.
        foreach (var own in theme?._sfxOverrides ?? [])
            _sfxDict[own.sfx] = [own.clip];
        // Comes last, so that a cabinet's choice wins over the theme's after each rebuild.
        foreach (var (id, clips) in _cabinetSounds)
            _sfxDict[id] = clips;
    }

    /// <summary>Lets a cabinet replace a sound of the table, or silence it.</summary>
    public void SetCabinetSound(ReelSpinSFX id, SoundClip? clip)
    {
        // An empty list means silence: it hides the clips of the lower layers, and PlayFromTable
        // returns when it finds none.
        List<SoundClip> clips = clip?._audioClip != null ? [clip] : [];
        // Stored in both places: here to survive the next rebuild, and in the table to take effect
        // at once.
        _cabinetSounds[id] = clips;
        _sfxDict[id] = clips;
    }

    /// <summary>Puts back what a cabinet has replaced.</summary>
    public void RemoveCabinetSounds()
    {
        // Must be emptied before the rebuild, which would otherwise lay the same sounds on again.
        _cabinetSounds.Clear();
        SetupSoundDict();
    }

    /// <summary>Takes a theme's own landing sounds, or null for the shared ones.</summary>
    public void SetCustomLandingSounds(List<SoundClip>? scatter, List<SoundClip>? bonus, List<SoundClip>? wild)
    {
        // These fields are read during the rebuild, so all three are set before it. A null brings
        // back the shared sounds, while an empty list would silence that symbol.
        _customScatterLandSounds = scatter;
        _customBonusLandSounds = bonus;
        _customWildLandSounds = wild;
        SetupSoundDict();
    }

    /// <summary>
    /// The second clip is returned unchecked, so the result may still hold no audio.
    /// </summary>
    private static SoundClip FirstWithSound(SoundClip first, SoundClip otherwise) =>
        first._audioClip != null ? first : otherwise;

    /// <summary>
    /// Avoids a list with a null in it, which would make PlayFromTable read _looping from nothing.
    /// </summary>
    private static List<SoundClip>? ListOrNull(SoundClip? clip) => clip == null ? null : [clip];
}
