using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Shows the meter of the theme's <see cref="PresistentJackpotMechanics"/>, and pays it through a window when it is
/// full.
/// </summary>
public sealed partial class PresistentJackpotMechanicsView : Component
{
    private const float FULL_METER_TIME = 0.9f;

    public TextBoxProxy? _goalText;

    /// <summary>Stands before the amount.</summary>
    public string _goalCaption = "JACKPOT ";
    public TextBoxProxy? _spinsText;

    /// <summary>A <see cref="WinnerBonusRewardScreen"/> that pays an amount of its own.</summary>
    public Template? _winnerBonusViewPrefab;

    /// <summary>Plays its clip "full" before the window opens.</summary>
    public Animator? _animator;
    public SoundClip? _fullSound;

    private SlotMachine? _slotMachine;
    private PresistentJackpotMechanics _mechanics = null!;
    private bool _windowVisible;

    /// <summary>Brings texts, bar and fire up to date.</summary>
    public void OnReelsStopped()
    {
        ShowTexts();
        GlideToFill();
        ShowEffects();
    }

    /// <summary>Lets the sevens fly, and holds the machine while a full meter is paid.</summary>
    public IEnumerator OnReelsStopBlocking()
    {
        yield return FlySevens();
        if (!IsPayable)
            yield break;
        _animator?.Play("full");
        _fullSound.Play();
        yield return Wait.Seconds(FULL_METER_TIME);
        if (!IsPayable)
            yield break;
        var window = _winnerBonusViewPrefab!.Spawn().Get<WinnerBonusRewardScreen>()!;
        window.OnShow += WindowOnShow;
        window.OnHide += WindowOnHide;
        _windowVisible = true;

        // A window that is taken away has paid nothing, and the meter is still full at the next spin.
        while (window.Exists())
            yield return null;
        _windowVisible = false;
    }

    protected override void OnStart()
    {
        _slotMachine = SlotMachine.instance;
        if (_slotMachine?._model?.GetCustomMechanics<PresistentJackpotMechanics>() is not { } mechanics)
        {
            Logger.LogError("PresistentJackpotMechanics required.");
            Node.Destroy();
            return;
        }
        _mechanics = mechanics;
        _slotMachine.OnReelsStopped += OnReelsStopped;
        _slotMachine.OnReelsStopBlocking += OnReelsStopBlocking;
        ShowEffects();
        ShowTexts();
        _currPercent = Fill;
        ShowFill(_currPercent);
    }

    protected override void OnDestroyed()
    {
        _slotMachine?.OnReelsStopped -= OnReelsStopped;
        _slotMachine?.OnReelsStopBlocking -= OnReelsStopBlocking;
    }

    private bool IsPayable => IsLive && _mechanics._triggered && !_windowVisible && UiManager.instance.InSlotMachine;

    private void ShowTexts()
    {
        var data = _mechanics._data;
        _spinsText?.text = $"{Math.Min(data._triggerCount, data._maxTriggerCount)}/{data._maxTriggerCount}";
        _goalText?.text = _goalCaption + HelperMethods.ConvertToShortNumberNotation(data._jackpotValue);
    }

    private void WindowOnShow(WinnerBonusRewardScreen window) => window.Fill(_mechanics.Prize);

    // The coins and the empty meter reach the disk together.
    private void WindowOnHide(WinnerBonusRewardScreen window)
    {
        _windowVisible = false;
        _mechanics.UseNextJackpot();
        DataPersister.instance.SaveData();
        if (this.Exists())
            OnReelsStopped();
    }
}
