using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Plays a group of emitters on a timer or at the machine's events, and stops them at others.</summary>
public sealed class ParticleController : Component
{
    private const float LONGEST_STAGGER = 2;

    public Particles[] particleEmissors = [];

    public bool _triggerContinuously = true;
    public bool _triggerOnSpinStart;

    /// <summary>Plays at the payout. The other triggers, too, then play only after a spin that has paid.</summary>
    public bool _triggerOnPlayerWins;
    public bool _triggerOnFreeSpinStart;

    /// <summary>Stops the emitters with each reel that stops, so from the first one on.</summary>
    public bool _stopOnSpinStop;
    public bool _stopOnFreeSpinStop;

    /// <summary>
    /// Seconds from a trigger to the emitters' start. Those of <see cref="_secondsBetweenSpawnsRandom"/> are added,
    /// always all of them.
    /// </summary>
    public float _secondsBetweenSpawns = 10;
    public float _secondsBetweenSpawnsRandom = 2;

    /// <summary>Each emitter waits up to two seconds more.</summary>
    public bool _randomSpawnTimes = true;
    public bool _loop;

    private bool _isReady = true;
    private SlotMachine? _slotMachine;

    [Bindable]
    public void PlayParticleSystems()
    {
        if (!_triggerOnPlayerWins || _slotMachine?._model?._currentSpinResultSummary is { _totalPayout: > 0 })
            StartRoutine(WaitAndTrigger());
    }

    [Bindable]
    public void StopParticleSystems()
    {
        foreach (var emitter in particleEmissors)
            emitter.Stop();
    }

    /// <summary>Starts the emitters without the wait.</summary>
    [Bindable]
    public void TriggerParticles()
    {
        foreach (var emitter in particleEmissors)
            StartRoutine(Restart(emitter));
    }

    protected override void OnCreated()
    {
        foreach (var emitter in particleEmissors)
            emitter.PlayOnStart = false;
        StopParticleSystems();
    }

    protected override void OnEnabled()
    {
        _slotMachine = SlotMachine.instance.OrNull();
        if (_slotMachine is not { } machine)
            return;
        machine.OnSpinStart += _triggerOnSpinStart ? PlayParticleSystems : null;
        machine.OnPayout += _triggerOnPlayerWins ? PlayParticleSystems : null;
        machine.OnStartFreeSpins += _triggerOnFreeSpinStart ? PlayForFreeSpins : null;
        machine.OnReelStop += _stopOnSpinStop ? StopForReel : null;
        machine.OnEndFreeSpins += _stopOnFreeSpinStop ? StopForTotal : null;
        // Free spins that have won nothing end without a total.
        machine.OnAfterFreeSpinsSummary += _stopOnFreeSpinStop ? StopForTotal : null;
    }

    protected override void OnDisabled()
    {
        StopAllRoutines();
        _isReady = true;
        _slotMachine?.OnSpinStart -= PlayParticleSystems;
        _slotMachine?.OnPayout -= PlayParticleSystems;
        _slotMachine?.OnStartFreeSpins -= PlayForFreeSpins;
        _slotMachine?.OnReelStop -= StopForReel;
        _slotMachine?.OnEndFreeSpins -= StopForTotal;
        _slotMachine?.OnAfterFreeSpinsSummary -= StopForTotal;
    }

    protected override void OnUpdate()
    {
        if (_triggerContinuously && _isReady)
            PlayParticleSystems();
    }

    private void PlayForFreeSpins(int freeSpins) => PlayParticleSystems();

    private void StopForReel(int reel) => StopParticleSystems();

    private void StopForTotal(double total) => StopParticleSystems();

    private IEnumerator WaitAndTrigger()
    {
        _isReady = false;
        yield return Wait.Seconds(_secondsBetweenSpawns + _secondsBetweenSpawnsRandom);
        TriggerParticles();
        _isReady = true;
    }

    private IEnumerator Restart(Particles emitter)
    {
        emitter.Loop = _loop;
        if (_randomSpawnTimes)
            yield return Wait.Seconds(Dice.Between(0, LONGEST_STAGGER));
        emitter.Clear();
        emitter.Play();
    }
}
