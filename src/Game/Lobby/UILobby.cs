using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The lobby with its machines.</summary>
public partial class UILobby : Component
{
    public static UILobby? instance;

    public bool _loaded = true;

    /// <summary>When the loader began to wait for the lobby.</summary>
    public float _extraTimeToLoadTilesStart;

    protected override void OnCreated() => instance = this;

    /// <summary>Whether the tiles that the player sees first are there.</summary>
    public bool CheckForInitialTilesLoaded() => true;

    /// <summary>Chooses the tiles that slide in when the loading screen goes.</summary>
    public void GetVisibleTilesForSlideIn()
    {
    }

    /// <summary>Takes over a new list of machines.</summary>
    public void UpdateLobbyData()
    {
    }

    /// <summary>Shows anew which machines are locked and what their tiles announce.</summary>
    public void ResetTags(bool forceResetData)
    {
    }

    /// <summary>Shown by the frame when the player returns.</summary>
    public bool _instantShow = true;

    /// <summary>On its way to a machine that it will enter.</summary>
    public bool _startPlayingAfterJump;

    /// <summary>The part that slides in and out, and its place when shown.</summary>
    public Node? _scrollRectTransform;
    public Vector2 _scrollRectShownPos;

    public Routine? _tileSlideCor;

    public void SetLockStatus(bool locked)
    {
    }

    public void Show()
    {
    }

    public void Hide()
    {
    }

    public void Reset()
    {
    }

    /// <summary>A routine that slides the first cards in, one after another.</summary>
    public IEnumerator SlideInVisibleTiles()
    {
        yield break;
    }

    public void InfiniteLobbyIntroAnimation()
    {
    }
}
