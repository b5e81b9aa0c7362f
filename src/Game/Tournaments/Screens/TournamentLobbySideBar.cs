using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What the frame asks of the tournaments at the lobby's side, in an edition that shows them.</summary>
public abstract class TournamentLobbySideBar : Component
{
    public static TournamentLobbySideBar? instance;

    /// <summary>The lobby is back: comes in as a narrow strip.</summary>
    public abstract void ShowCollapsed(bool force);

    /// <summary>A machine is entered: slides away.</summary>
    public abstract void Hide(bool force, Action? onComplete);

    /// <summary>Is gone at once.</summary>
    public abstract void HideImmediate();

    /// <summary>Back to where it stands before it is shown.</summary>
    public abstract void Reset();

    /// <summary>Forgets the tournaments of the player who played until now.</summary>
    public abstract void Clear();

    protected override void OnCreated() => instance = this;
}
