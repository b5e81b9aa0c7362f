using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One event on the map: done, present or still locked.</summary>
public class UILobbyMapEvent : Component
{
    public Node _lockedStateRoot = null!;
    public Node _completeStateRoot = null!;
    public Node _activeStateRoot = null!;
    public ActiveState _activeState = new();
    public CompleteState _completeState = new();

    /// <summary>Shows the event as done, with the stars that it brought.</summary>
    public void SetComplete(int starsCount)
    {
        ShowOnly(_completeStateRoot);
        foreach (var (index, star) in _completeState._stars.Index())
            star.Active = index < starsCount;
    }

    /// <summary>Shows the event as the one to play now.</summary>
    public void SetActive() => ShowOnly(_activeStateRoot);

    /// <summary>Shows the event as still ahead.</summary>
    public void SetLocked() => ShowOnly(_lockedStateRoot);

    private void ShowOnly(Node shown)
    {
        foreach (var root in (Node[])[_lockedStateRoot, _completeStateRoot, _activeStateRoot])
            root.Active = root == shown;
    }

    public class ActiveState
    {
        public Button _spinButton = null!;
    }

    public class CompleteState
    {
        public Node[] _stars = [];
    }
}
