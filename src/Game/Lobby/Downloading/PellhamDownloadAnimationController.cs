/*
 * Splits the download's percentage over two bars of 50 each; a live change of progress runs
 * SyncView, while OnUpdate only blinks the word.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Two bars that fill in steps, one after the other, under a blinking word.</summary>
public sealed class PellhamDownloadAnimationController : DownloadAnimationControllerBase
{
    private const float HALF = 50, BLINK = 0.5f;

    public ProgressBarControlStepped _leftProgressBar = null!;
    public ProgressBarControlStepped _rightProgressBar = null!;
    public Label _downloadText = null!;

    private double _began;

    protected override void OnCreated()
    {
        _began = Time.Now;
        _leftProgressBar.SetValueRange(0, HALF);
        _rightProgressBar.SetValueRange(0, HALF);
        SyncView();
    }

    protected override void OnUpdate()
    {
        // Counts half seconds since creation and shows the word on even ones: 0.7 s gives 1,
        // hidden; 1.2 s gives 2, shown.
        var isBlinkOn = (int)((Time.Now - _began) / BLINK) % 2 == 0;
        _downloadText.Enabled = isBlinkOn || progress >= 100;
    }

    protected override void SyncView()
    {
        // At 70 percent the left bar stays at 50 and the right gets 20.
        _leftProgressBar.SetValue(Math.Min(HALF, progress), immediate: false);
        _rightProgressBar.SetValue(Math.Max(0, progress - HALF), immediate: false);
        _downloadText.Text = progress >= 100 ? "COMPLETE" : "DOWNLOADING";
    }
}
