using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Counts the number on its node's label up from nothing, to the sound of coins.</summary>
public class BonusAmountCounter : Component
{
    private const float PAUSE = 0.2f;

    /// <summary>Seconds that the whole count takes.</summary>
    public float _finishCountTimer = 1.5f;

    /// <summary>Stands before the number.</summary>
    public string _before = "";

    /// <summary>How loud it counts: several do so at once, and their sounds add up.</summary>
    public float _volume = 0.4f;

    private Tween? _count;
    private AudioSource? _counterSound;

    /// <summary>Raised when the number stands.</summary>
    public event Action? _onCounted;

    /// <summary>Counts up to an amount, smoothly or in steps; an amount of nothing leaves the label empty.</summary>
    public void StartCounting(float maxAmt, bool stepped)
    {
        var label = Get<Label>()!;
        if (maxAmt <= 0)
        {
            label.Text = "";
            return;
        }
        // One step for each clink of a coin.
        var step = AudioPlayer.PELLHAM_COIN_SOUND_LENGTH / _finishCountTimer;
        label.SetNumber(0, _before);
        _count = Tweens.Number(this, 0, 1, _finishCountTimer, Show).Ease(Ease.Linear).Delay(PAUSE)
            .OnStart(StartSound).OnDone(EndCount);

        void Show(float share)
        {
            if (stepped && share < 1)
                share -= share % step;
            label.SetNumber((double)maxAmt * share, _before);
        }
    }

    /// <summary>Shows the whole amount at once.</summary>
    public void Finish() => _count?.Complete();

    protected override void OnDisabled() => StopSound();

    private void StartSound()
    {
        var player = AudioPlayer.instance;
        var sounds = player?._globalAudio;
        if (player != null && sounds != null)
            player.PlaySoundEffect(sounds._dailyBonusCounter, volume: _volume,
                sourceCb: source => _counterSound = source);
    }

    private void EndCount()
    {
        StopSound();
        Node.PunchScale(new(0.12f), 0.25f);
        _onCounted.Raise();
    }

    private void StopSound()
    {
        _counterSound.OrNull()?.Stop();
        _counterSound = null;
    }
}
