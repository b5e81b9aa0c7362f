using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Counts the number on its node's label up from nothing, to the sound of coins.</summary>
public class BonusAmountCounter : Component
{
    private const float PAUSE = 0.2f;

    public float _finishCountTimer = 1.5f;

    /// <summary>Stands before the number.</summary>
    public string _before = "";

    /// <summary>Several count at once, and their sounds add up.</summary>
    public float _volume = 0.4f;

    private Tween? _count;
    private AudioSource? _counterSound;

    /// <summary>Raised when the number stands.</summary>
    public event Action? _onCounted;

    /// <summary>An amount of nothing leaves the label empty. A stepped count moves in jumps.</summary>
    public void StartCounting(float maxAmt, bool stepped)
    {
        var label = Get<Label>()!;
        if (maxAmt <= 0)
        {
            label.Text = "";
            return;
        }
        var step = AudioPlayer.PELLHAM_COIN_SOUND_LENGTH / _finishCountTimer;
        label.SetNumber(0, _before);
        void Show(float share) =>
            label.SetNumber((double)maxAmt * (stepped && share < 1 ? share - share % step : share), _before);
        _count = Tweens.Number(this, 0, 1, _finishCountTimer, Show).Ease(Ease.Linear).Delay(PAUSE).OnStart(StartSound).OnDone(() =>
        {
            StopSound();
            Node.PunchScale(new(0.12f), 0.25f);
            _onCounted.Raise();
        });
    }

    /// <summary>Shows the whole amount at once.</summary>
    public void Finish() => _count?.Complete();

    protected override void OnDisabled() => StopSound();

    private void StartSound()
    {
        if (AudioPlayer.instance is { _globalAudio: { } sounds } player)
            player.PlaySoundEffect(sounds._dailyBonusCounter, volume: _volume,
                sourceCb: source => _counterSound = source);
    }

    private void StopSound()
    {
        _counterSound.OrNull()?.Stop();
        _counterSound = null;
    }
}
