using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The wheel before free spins, which shows what each reward symbol will pay. It never closes before it has been spun.
/// </summary>
public sealed class BrisbowWheelSelection : FreeSpinsWindow
{
    private const float FADE_TIME = 0.4f;
    private const float COUNT_TIME = 0.6f;

    /// <summary>The fanfare that has announced the wheel; it gives way to the spin.</summary>
    public static AudioSource? _entranceBgmSource;

    public BonusWheel _wheel = null!;
    public Label? _freeSpinsText;
    public Label? _prizeText;

    /// <summary>Appears with the result; bind it to <see cref="Close"/>.</summary>
    public Node? _startButton;

    /// <summary>Follows the wheel's own sound of winning.</summary>
    public SoundClip? _cheer;

    private CustomFreeSpinSymbolReward? _rule;
    private bool _settled;

    /// <summary>Raised with the amount on which the wheel has stopped, before offers raise it.</summary>
    public event Action<double>? OnSpinResultsCalculated;

    /// <summary>Brings the wheel in, bound for the slice that the rule has drawn.</summary>
    public void Show()
    {
        _shown = true;
        var model = SlotMachine.instance!._model!;
        _rule = model._customMechanics.OfType<CustomFreeSpinSymbolReward>().FirstOrDefault();
        _freeSpinsText?.SetNumber(model._numFreeSpins, after: " FREE SPINS");
        Get<Group>()?.Alpha = 0;
        Get<Group>()?.FadeTo(1, FADE_TIME);
        _wheel.OnShowComplete += _wheel.ShowSpinButton;
        _wheel.OnSpinStart += EndEntrance;
        _wheel.OnAllSpinsComplete += Settle;
        _wheel.SetWinningSlice([_rule?.DrawnSlice ?? 0]);
        var prizes = _rule == null
            ? new double[_wheel._drawnSlices]
            : Array.ConvertAll(_rule._prizes, bets => _rule.Raised(_rule.CoinsOf(bets)));
        _wheel.Init(prizes, show: true);
    }

    /// <summary>Lets the free spins begin, once the wheel has spoken.</summary>
    [Bindable]
    public void Close()
    {
        if (_settled)
            _shown = false;
    }

    /// <summary>Plays its way out; asked while it is still shown, it moves on by one step.</summary>
    public override void Hide()
    {
        if (_shown)
        {
            _wheel.SpinOrHurry();
            Close();
        }
        else if (!_hiding)
        {
            _hiding = true;
            _wheel.Hide();
            Get<Group>()?.FadeTo(0, FADE_TIME).Delay(0.2f);
            _onClose.Raise();
        }
    }

    public override void HideImmediately()
    {
        Node.Active = false;
        _shown = false;
    }

    // The wheel covers the screen by itself, so the backdrop stays clear.
    public override void SetBlackStatus(bool status) =>
        UiManager.instance.OrNull()?.SetBlackStatus(status, animated: true, FADE_TIME, delay: 0, alpha: 0);

    protected override void OnUpdate()
    {
        if (Input.WasReleased(Key.Space))
            Close();
    }

    private static void EndEntrance()
    {
        if (_entranceBgmSource.Exists() && AudioPlayer.instance.OrNull() is { } player)
        {
            // A source that has ended may be playing something else by now.
            var fanfare = player._globalAudio?._bonusEntranceBgm._audioClip;
            if (_entranceBgmSource.Clip == fanfare)
                player.FadeAudioSource(_entranceBgmSource, FADE_TIME, finalVolume: 0);
        }
        _entranceBgmSource = null;
    }

    private void Settle(double coins)
    {
        _settled = true;
        OnSpinResultsCalculated.Raise(_rule?._coinRewardForSymbol ?? 0);
        _cheer.Play(delay: 0.9f);
        Tweens.Number(this, 0, coins, COUNT_TIME, amount => _prizeText?.SetNumber(amount))
            .OnDone(() => _prizeText?.Node.PunchScale(new Vector3(0.25f), 0.4f));
        _startButton?.Active = true;
        _startButton?.LocalScale = Vector3.Zero;
        _startButton?.ScaleTo(1, FADE_TIME).Delay(COUNT_TIME).Ease(Ease.OutBack);
    }
}
