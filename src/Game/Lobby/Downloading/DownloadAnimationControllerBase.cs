using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows on a tile how far its machine's download has come, or that it has failed.</summary>
public abstract class DownloadAnimationControllerBase : Component
{
    /// <summary>Shown while the download goes on.</summary>
    public Node? _busy;

    /// <summary>Shown when the download has been given up.</summary>
    public Node? _failed;
    public Label? _errorText;

    public UITileNew? _parentTile { get; set; }

    /// <summary>How far the download has come, in percent.</summary>
    public float progress
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 100);
            // Cloning copies this value too, when the clone's other fields may still be empty.
            if (!IsLive)
                return;
            ShowFailure(failed: false);
            SyncView();
        }
    }

    /// <summary>Greets a machine that has just been opened with keys.</summary>
    public virtual void AnimateOnUnlock()
    {
    }

    /// <summary>Tells that the download has been given up.</summary>
    public void ShowError(string title)
    {
        _errorText?.Text = title;
        ShowFailure(failed: true);
        _failed?.PunchScale(new Vector3(0.12f), 0.4f);
    }

    protected abstract void SyncView();

    private void ShowFailure(bool failed)
    {
        _busy?.Active = !failed;
        _failed?.Active = failed;
    }
}
