using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Opens free spins with a banner over the reels, and then gives the drums their usual light back.</summary>
public sealed class FrenzyShow : Component
{
    /// <summary>A banner that plays by itself; its label "count" gets the number of free spins.</summary>
    public Template? _banner;
    public SoundClip? _sound;

    /// <summary>Seconds before the banner.</summary>
    public float _delay = 0.9f;

    /// <summary>Seconds for which the banner holds the machine.</summary>
    public float _time = 3.2f;

    /// <summary>The drums' light after the free spins.</summary>
    public List<ReelSpinVFXConfiguration> _calmVfx = [];

    private SlotMachine? _slotMachine;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _slotMachine?.OnStartFreeSpinsBlocking += Open;
        _slotMachine?.OnAfterFreeSpinsSummary += Calm;
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnStartFreeSpinsBlocking -= Open;
        _slotMachine?.OnAfterFreeSpinsSummary -= Calm;
    }

    private IEnumerator Open(int freeSpins)
    {
        yield return Wait.Seconds(_delay);
        if (!IsLive)
            yield break;
        var banner = _banner?.Spawn(Node);
        if (banner == null)
            yield break;
        banner.FindDeep("count")?.Get<Label>()?.Text = SlotMachine.GetFreeSpinsText(freeSpins).ToUpperInvariant();
        // Its last second plays while the machine goes on.
        banner.Destroy(_time + 1);
        _sound.Play();
        yield return Wait.Seconds(_time);
    }

    private void Calm(double payout)
    {
        foreach (var reel in _slotMachine!.Node.GetAllBelow<ReelController>())
            reel.SetReelVFX(_calmVfx);
    }
}
