/*
 * Reachable through a static instance, null until the first bar is created and then the newest
 * one; HideImmediate does just what Reset does.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The tournaments at the lobby's side.</summary>
public partial class TournamentLobbySideBar : Component
{
    public static TournamentLobbySideBar? instance;

    public void ShowCollapsed(bool force)
    {
    }

    public void Hide(bool force, Action? onComplete)
    {
    }

    public void HideImmediate() => Reset();

    public void Reset()
    {
    }

    public void Clear()
    {
    }

    protected override void OnCreated() => instance = this;
}
