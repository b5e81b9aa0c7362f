using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows on a tile how far its machine's download has come.</summary>
public abstract class DownloadAnimationControllerBase : Component
{
    public UITileNew? _parentTile { get; set; }

    /// <summary>In percent.</summary>
    public float progress
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 100);
            SyncView();
        }
    }

    /// <summary>The machine has just been opened with keys.</summary>
    public abstract void AnimateOnUnlock();

    /// <summary>The download has been given up.</summary>
    public abstract void ShowError(string title);

    /// <summary>The tile is about to remove it.</summary>
    public abstract void OnHide();

    protected abstract void SyncView();
}
