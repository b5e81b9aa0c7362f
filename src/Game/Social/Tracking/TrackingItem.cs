namespace Quillmarsh.Game;

/// <summary>A chain of milestones on one counter, of which only the next is watched.</summary>
public class TrackingItem
{
    private readonly Queue<(TrackingObjective Objective, int Threshold)> _objectives = [];
    private Action? _unTrackFunction;

    /// <summary>The milestones that are still ahead.</summary>
    public int ObjectivesLeft => _objectives.Count;

    /// <summary>Adds a milestone to the end of the chain.</summary>
    public void AddIntItem(TrackingObjective objective, int threshold) => _objectives.Enqueue((objective, threshold));

    /// <summary>Tells the chain how to stop listening to its counter.</summary>
    public void SetReady(Action unTrackFunction) => _unTrackFunction = unTrackFunction;

    /// <summary>Hears the counter; one report reaches one milestone at most.</summary>
    public void Track(int counter)
    {
        if (!_objectives.TryPeek(out var next) || counter < next.Threshold)
            return;
        _objectives.Dequeue();
        Tracking.CompleteObjective(next.Objective);
        if (ObjectivesLeft > 0)
            return;
        Logger.LogDetail($"out of objectives ({next.Objective}). running untrack.");
        Destroy();
    }

    /// <summary>Stops listening.</summary>
    public void Destroy()
    {
        _unTrackFunction?.Invoke();
        _unTrackFunction = null;
    }
}
