/*
 * Closes OverrideField<T> over the types that a settings holder stores. The constructor decides
 * how a field merges: the one with a value marks it as in use, while the empty one does not, so
 * that Merge falls back to the base's value. Merge returns a plain OverrideField<T>, not one of
 * these classes, which is why OverrideFieldUtils copies the result into the target's existing
 * field with Take.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// One class for each kind of value, so that a holder's fields say what they hold.

public class BoolOvr : OverrideField<bool>
{
    public BoolOvr() { }
    /// <summary>
    /// BoolOvr(false) is in use and turns a base's true into false; BoolOvr() holds false as well
    /// but leaves that true standing.
    /// </summary>
    public BoolOvr(bool value) : base(value) { }
}

public class FloatOvr : OverrideField<float>
{
    public FloatOvr() { }
    public FloatOvr(float value) : base(value) { }
}

public class StringOvr : OverrideField<string?>
{
    public StringOvr() { }
    public StringOvr(string? value) : base(value) { }
}

public class TextAssetOvr : OverrideField<string?>
{
    public TextAssetOvr() { }
    public TextAssetOvr(string? value) : base(value) { }
}

public class GameGenerationOvr : OverrideField<GameGeneration>
{
    /// <summary>
    /// Holds Moonbrook, the enum's zero, until a value is given.
    /// </summary>
    public GameGenerationOvr() { }
    public GameGenerationOvr(GameGeneration value) : base(value) { }
}

public class PrefabFootprintConfigOvr : OverrideField<PrefabFootprintConfig?>
{
    public PrefabFootprintConfigOvr() { }
    public PrefabFootprintConfigOvr(PrefabFootprintConfig? value) : base(value) { }
}

public class LobbyConfigOvr : OverrideField<LobbyConfig?>
{
    public LobbyConfigOvr() { }
    public LobbyConfigOvr(LobbyConfig? value) : base(value) { }
}

public class SlotMachineLobbyConfigArrOvr : OverrideField<SlotMachineLobbyConfig[]>
{
    /// <summary>
    /// Sets _value alone, so the field stays out of use, yet readers can loop over an empty array
    /// instead of meeting null. The other array classes do the same.
    /// </summary>
    public SlotMachineLobbyConfigArrOvr() => _value = [];
    public SlotMachineLobbyConfigArrOvr(SlotMachineLobbyConfig[] value) : base(value) { }
}

public class ThemeTagOverrideArrOvr : OverrideField<ThemeTagOverride[]>
{
    public ThemeTagOverrideArrOvr() => _value = [];
    public ThemeTagOverrideArrOvr(ThemeTagOverride[] value) : base(value) { }
}

public class ThemeSpecificSettingsArrOvr : OverrideField<ThemeSpecificSettings[]>
{
    public ThemeSpecificSettingsArrOvr() => _value = [];
    public ThemeSpecificSettingsArrOvr(ThemeSpecificSettings[] value) : base(value) { }
}

public class BetRangeOverrideArrOvr : OverrideField<BetRangeOverride[]>
{
    public BetRangeOverrideArrOvr() => _value = [];
    public BetRangeOverrideArrOvr(BetRangeOverride[] value) : base(value) { }
}

public class LobbyCardSettingsArrOvr : OverrideField<LobbyCardSettings[]>
{
    public LobbyCardSettingsArrOvr() => _value = [];
    public LobbyCardSettingsArrOvr(LobbyCardSettings[] value) : base(value) { }
}

public class AnimationSettingsOvr : OverrideField<AnimationSettings>
{
    /// <summary>
    /// Leaves _value null, unlike the array classes; GameSettingsAsset passes an AnimationSettings
    /// instead.
    /// </summary>
    public AnimationSettingsOvr() { }
    public AnimationSettingsOvr(AnimationSettings value) : base(value) { }
}

public class ReelSpinListOvr : OverrideField<ReelSpinList?>
{
    public ReelSpinListOvr() { }
    public ReelSpinListOvr(ReelSpinList? value) : base(value) { }
}

public class Spinner_StyleOvr : OverrideField<Spinner.Style>
{
    public Spinner_StyleOvr() { }
    public Spinner_StyleOvr(Spinner.Style value) : base(value) { }
}

public class VipDebugOverrideDataOvr : OverrideField<VipDebugOverrideData?>
{
    public VipDebugOverrideDataOvr() { }
    public VipDebugOverrideDataOvr(VipDebugOverrideData? value) : base(value) { }
}

public class TemplateArrOvr : OverrideField<Template[]>
{
    public TemplateArrOvr() => _value = [];
    public TemplateArrOvr(Template[] value) : base(value) { }
}
