using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class ReelSpinAudioAssistant
{
    // Apart from the table, which is filled anew several times during a load.
    private readonly Dictionary<ReelSpinSFX, List<SoundClip>> _cabinetSounds = [];

    /// <summary>Fills the table from the shared catalogue, the announcer and the theme.</summary>
    public void SetupSoundDict()
    {
        if (AudioPlayer.instance.OrNull()?._globalAudio is not { } g)
            return;
        var v = AudioPlayer.instance!._globalVo;
        var theme = SlotMachine.instance.OrNull()?._themeConfig;
        SoundClip[] nudges = [g._brisbow_nudge_1, g._brisbow_nudge_2, g._brisbow_nudge_3,
            g._brisbow_nudge_4, g._brisbow_nudge_5];
        _sfxDict = new()
        {
            [ReelSpinSFX.Build1] = [theme?._suspenseSound ?? Either(g._brisbow_SFX_Riser_1, g._defaultSuspenseSound)],
            [ReelSpinSFX.BonusLand] = _customBonusLandSounds ?? [.. g._defaultBonusSymbolHits],
            [ReelSpinSFX.BonusTrigger] = [g._brisbow_bonus_trigger],
            [ReelSpinSFX.NormalReelStop] = [theme?._reelStop ?? Either(g._brisbow_normal_stop, g._defaultReelStop)],
            [ReelSpinSFX.Shing] = [g._brisbow_shing],
            [ReelSpinSFX.WildLand] = _customWildLandSounds ?? [g._defaultWildSymbolHit],
            [ReelSpinSFX.Rumble] = [g._brisbow_rumble],
            [ReelSpinSFX.Cascade] = [g._brisbow_cascade],
            [ReelSpinSFX.RiserEnd] = [g._brisbow_riser_end],
            [ReelSpinSFX.RumbleV2] = [g._brisbow_rumble_v2],
            [ReelSpinSFX.RumbleV3] = [g._brisbow_rumble_v3],
            [ReelSpinSFX.ScatterLand] = _customScatterLandSounds ?? (g._defaultScatterSymbolHits.Length > 0 ? [.. g._defaultScatterSymbolHits] : [.. nudges]),
            [ReelSpinSFX.ScatterTrigger] = One(v?._brisbow_VO_bonus),
            [ReelSpinSFX.VOBonus] = One(v?._brisbow_VO_bonus),
            [ReelSpinSFX.VOOneMore] = One(v?._brisbow_VO_onemore),
            [ReelSpinSFX.VOChance] = One(v?._brisbow_VO_chance),
            [ReelSpinSFX.VODoubleWildChance] = One(v?._brisbow_VO_doublewildchance),
            [ReelSpinSFX.VORetrigger] = One(v?._brisbow_VO_Retrigger),
            [ReelSpinSFX.VOTwoMore] = One(v?._brisbow_VO_twomore),
            [ReelSpinSFX.VOBonusToWild] = One(v?._brisbow_VO_bonus_to_wild),
        };
        for (var i = 0; i < nudges.Length; i++)
            _sfxDict[ReelSpinSFX.Nudge1 + i] = [nudges[i]];
        SoundClip?[] bonuses =
        [
            v?._brisbow_VO_1_Bonus, v?._brisbow_VO_2_Bonus, v?._brisbow_VO_3_Bonus,
            v?._brisbow_VO_4_Bonus, v?._brisbow_VO_5_Bonus, v?._brisbow_VO_6_Bonus,
            v?._brisbow_VO_7_Bonus, v?._brisbow_VO_8_Bonus, v?._brisbow_VO_9_Bonus, v?._brisbow_VO_10_Bonus,
        ];
        for (var i = 0; i < bonuses.Length; i++)
            _sfxDict[ReelSpinSFX.VO1Bonus + i] = One(bonuses[i]);
        foreach (var own in theme?._sfxOverrides ?? [])
            _sfxDict[own.sfx] = [own.clip];
        foreach (var (id, clips) in _cabinetSounds)
            _sfxDict[id] = clips;
    }

    /// <summary>Lets a cabinet replace a sound of the table, or silence it.</summary>
    public void SetCabinetSound(ReelSpinSFX id, SoundClip? clip) =>
        _sfxDict[id] = _cabinetSounds[id] = clip?._audioClip != null ? [clip] : [];

    /// <summary>Puts back what a cabinet has replaced.</summary>
    public void RemoveCabinetSounds()
    {
        _cabinetSounds.Clear();
        SetupSoundDict();
    }

    /// <summary>Takes a theme's own landing sounds, or null for the shared ones.</summary>
    public void SetCustomLandingSounds(List<SoundClip>? scatter, List<SoundClip>? bonus, List<SoundClip>? wild)
    {
        _customScatterLandSounds = scatter;
        _customBonusLandSounds = bonus;
        _customWildLandSounds = wild;
        SetupSoundDict();
    }

    private static SoundClip Either(SoundClip first, SoundClip otherwise) =>
        first._audioClip != null ? first : otherwise;

    private static List<SoundClip>? One(SoundClip? clip) => clip == null ? null : [clip];
}
