using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Plays patterns on a ring or row of bulbs. Set it up with <see cref="Reset"/>, <see cref="AddLights"/>, a preset and
/// <see cref="StartEffects"/>.
/// </summary>
public partial class LightController : Component
{
    private readonly List<CasinoLight> _lights = [];
    private readonly List<LightEffect> _lightEffects = [];
    private readonly List<LightEffect> _specialLightEffects = [];
    private bool _updating;
    private int _currentEffectNum;

    // Seconds since the pattern began, and since its last step.
    private float _lightSettingTimer;
    private float _lightUpdateTimer;

    /// <summary>The steps of the pattern so far.</summary>
    private int _effectCounter;

    /// <summary>The length that the tails of the pattern's lines have reached.</summary>
    private int _effectCounterTwo;

    public enum LightEffectName
    {
        SLOW_FLASH,
        FAST_FLASH,
        FOUR_LONG_LINES,
        FOUR_LONG_LINES_BACK,
        EIGHT_SMALL_LINES,
        EIGHT_SMALL_LINES_BACK,
        SLOW_FLASH_ALTERNATE,
    }

    /// <summary>
    /// A pattern with the seconds between its steps. It gives way after its duration or its steps; 0 sets no end.
    /// </summary>
    public readonly record struct LightEffect(
        LightEffectName name, float timeDuration, float updateTime, int numberOfUpdates);

    public LightEffect _currentEffect { get; private set; }

    private bool IsUsedUp
    {
        get
        {
            var steps = _currentEffect.numberOfUpdates;
            var seconds = _currentEffect.timeDuration;
            var hasDoneItsSteps = steps >= 1 && _effectCounter > steps;
            var hasHadItsTime = seconds > 0.1f && _lightSettingTimer > seconds;
            return hasDoneItsSteps || hasHadItsTime;
        }
    }

    /// <summary>Forgets bulbs and patterns, and stands still.</summary>
    public void Reset()
    {
        _updating = false;
        _currentEffectNum = 0;
        Rewind();
        _lights.Clear();
        _lightEffects.Clear();
        _specialLightEffects.Clear();
    }

    /// <summary>Takes more bulbs, in the order of the ring.</summary>
    public void AddLights(CasinoLight[] lights) => _lights.AddRange(lights);

    /// <summary>A preset with one flashing pattern for ever.</summary>
    public void InitializeLightEffectsTournamentSlot(bool collapsedSlot)
    {
        var name = collapsedSlot ? LightEffectName.SLOW_FLASH : LightEffectName.SLOW_FLASH_ALTERNATE;
        _lightEffects.Add(AddLightEffect(name, duration: 0, updateTime: 0.15f, numberOfUpdates: 0));
    }

    /// <summary>A preset with flashing and running lines by turns, and a fast flash on request.</summary>
    public void InitializeLightEffectsBonusWheel()
    {
        var flash = AddLightEffect(LightEffectName.SLOW_FLASH, duration: 2, updateTime: 0.15f, numberOfUpdates: 0);
        // Listed twice, it is picked twice as often as each of the lines.
        _lightEffects.AddRange(flash, flash);
        for (var name = LightEffectName.FOUR_LONG_LINES; name <= LightEffectName.EIGHT_SMALL_LINES_BACK; name++)
            _lightEffects.Add(AddLightEffect(name, duration: 0, updateTime: 0.04f, _lights.Count));
        _specialLightEffects.Add(
            AddLightEffect(LightEffectName.FAST_FLASH, duration: 50, updateTime: 0.07f, numberOfUpdates: 0));
    }

    /// <summary>Describes a pattern; the caller puts it on a list.</summary>
    public static LightEffect AddLightEffect(
        LightEffectName name, float duration, float updateTime, int numberOfUpdates) =>
        new(name, duration, updateTime, numberOfUpdates);

    /// <summary>Begins to play the preset's patterns.</summary>
    public void StartEffects()
    {
        _updating = true;
        if (_lightEffects.Count == 0)
            return;
        _currentEffect = _lightEffects[_currentEffectNum];
        SetLights(_currentEffect);
    }

    /// <summary>Goes over to a pattern of the preset.</summary>
    public void StartLightEffect(LightEffectName name)
    {
        Rewind();
        StartFirst(_specialLightEffects, name);
        StartFirst(_lightEffects, name);
    }

    protected override void OnUpdate()
    {
        _lightSettingTimer += Time.Delta;
        _lightUpdateTimer += Time.Delta;
        if (!_updating || _lightEffects.Count == 0 || _lightUpdateTimer <= _currentEffect.updateTime)
            return;
        if (IsUsedUp)
        {
            PickAnotherEffect();
            Rewind();
        }
        else
            _effectCounter++;
        SetLights(_currentEffect);
        _lightUpdateTimer = 0;
    }

    private void Rewind()
    {
        _effectCounter = 0;
        _effectCounterTwo = 0;
        _lightSettingTimer = 0;
        _lightUpdateTimer = 0;
    }

    private void StartFirst(List<LightEffect> effects, LightEffectName name)
    {
        var index = effects.FindIndex(effect => effect.name == name);
        if (index < 0)
            return;
        _currentEffect = effects[index];
        SetLights(_currentEffect);
    }

    private void PickAnotherEffect()
    {
        var hasOther = false;
        foreach (var effect in _lightEffects)
            hasOther |= effect.name != _currentEffect.name;
        if (!hasOther)
            return;
        do
            _currentEffectNum = Dice.Shared.Next(_lightEffects.Count);
        while (_lightEffects[_currentEffectNum].name == _currentEffect.name);
        _currentEffect = _lightEffects[_currentEffectNum];
    }
}
