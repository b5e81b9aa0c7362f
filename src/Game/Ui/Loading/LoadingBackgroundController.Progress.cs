using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// How long the loading will take is known from the last time; the log keeps that as `llt`.
public partial class LoadingBackgroundController
{
    // A first start takes about so many times what has passed when the sounds are there.
    private const float FIRST_RUN_FACTOR = 3.4271f;

    // The rest of the bar waits for the real end.
    private const float MOST_BEFORE_THE_END = 0.9f;
    private const float FILL_TIME = 0.25f;

    /// <summary>Where the progress bar is set in.</summary>
    public Node? _sliderRoot;

    private Slider? _progressBar;
    private Label? _progressText;
    private Routine? _mainLoadingBarCor;
    private float _calculatedTotalLoadingTime;

    /// <summary>Moves the bar, as long as nobody knows how long the loading takes.</summary>
    public static void SetProgress(float progress)
    {
        if (DataPersister.Existing?._log?.llt <= 0)
            _instance?.Show(progress);
    }

    /// <summary>Guesses how long a first start takes from what has passed so far.</summary>
    public void CalculateAndSetTotalLoadingTime() => _calculatedTotalLoadingTime = (float)Time.Real * FIRST_RUN_FACTOR;

    private void OnDataLoaded(PersistedData record) => _mainLoadingBarCor ??= StartRoutine(FollowClock());

    private IEnumerator LoadProgressBar()
    {
        var name = GameSettings.instance._footprint?.progressLoadingBar;
        if (name.IsEmpty())
            yield break;
        yield return Load(name, bar =>
        {
            bar?.SetParent(_sliderRoot, keepWorldPlace: false);
            _progressBar = bar?.GetBelow<Slider>();
            _progressText = bar?.GetBelow<Label>();
            Show(0);
        });
    }

    private IEnumerator FollowClock()
    {
        while (true)
        {
            if (DataPersister.instance._log is { } log)
            {
                if (log.llt == 0)
                    log.llt = _calculatedTotalLoadingTime;
                if (log.llt > 0)
                    Show(Math.Min(1, (float)Time.Real / log.llt) * MOST_BEFORE_THE_END);
            }
            yield return null;
        }
    }

    private IEnumerator FillProgressBar()
    {
        if (!_progressBar.Exists())
            yield break;
        _mainLoadingBarCor?.Stop();
        yield return Tweens.Number(this, _progressBar.Value, 1, FILL_TIME, Show).Ease(Ease.Linear);
    }

    private void Show(float share)
    {
        if (_progressBar.Exists())
            _progressBar.Value = share * _progressBar.Max;
        _progressText?.SetNumber(share * 100, "LOADING ", "%");
    }
}
