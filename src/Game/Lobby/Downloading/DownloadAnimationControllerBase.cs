using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows on a tile how far its machine's download has come, or that it has failed.</summary>
public abstract class DownloadAnimationControllerBase : Component
{
    /// <summary>Shown while it goes on; the other in its place when it has been given up.</summary>
    public Node? _busy;
    public Node? _failed;
    public Label? _errorText;

    public UITileNew? _parentTile { get; set; }

    /// <summary>In percent.</summary>
    public float progress
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 100);
            // A copy is given this before it has its parts.
            if (!IsLive)
                return;
            ShowFailure(false);
            SyncView();
        }
    }

    /// <summary>The machine has just been opened with keys.</summary>
    public virtual void AnimateOnUnlock()
    {
    }

    /// <summary>The download has been given up.</summary>
    public void ShowError(string title)
    {
        _errorText?.Text = title;
        ShowFailure(true);
        _failed?.PunchScale(new Vector3(0.12f), 0.4f);
    }

    protected abstract void SyncView();

    private void ShowFailure(bool failed)
    {
        _busy?.Active = !failed;
        _failed?.Active = failed;
    }
}
