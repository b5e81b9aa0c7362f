/*
 * Looks up the payline rule once at creation and hooks a coroutine to the reels' stop, which plays
 * the clip and then waits if the rule has triggered.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Holds the machine for the sound of a <see cref="CustomPaylineRewards"/> that has paid.</summary>
public sealed class CustomPaylineRewardsSounds : Component
{
    private const float Delay = 0.5f, HoldTime = 2;

    public SoundClip? _sound;

    private SlotMachine? _slotMachine;
    private CustomPaylineRewards? _rule;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _rule = _slotMachine?._model?.GetCustomMechanics<CustomPaylineRewards>();
        if (_rule == null)
            Logger.LogError("CustomPaylineRewards mechanics not found.");
        _slotMachine?.OnReelsStopBlocking += OnReelsStop;
    }

    protected override void OnDestroyed() => _slotMachine?.OnReelsStopBlocking -= OnReelsStop;

    private IEnumerator OnReelsStop()
    {
        // One test covers a missing rule, a spin without its reward and an unset clip; each ends
        // the routine with no wait.
        if (_rule?._triggered != true || _sound?._audioClip == null)
            yield break;
        _sound.Play(Delay);
        // Counts from the call to Play, so the 2 seconds include the 0.5 of delay and leave 1.5
        // for the sound.
        yield return Wait.Seconds(HoldTime);
    }
}
