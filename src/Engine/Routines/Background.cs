namespace Quillmarsh.Engine;

/// <summary>Work that would hold up a frame.</summary>
public static class Background
{
    /// <summary>
    /// Begins the work on another thread. On a stepped clock it takes no game time, however slow the machine is.
    /// </summary>
    public static Task<T> Run<T>(Func<T> work)
    {
        var task = Task.Run(work);
        // Unlike Wait, this leaves it to the task's reader to meet what the work has thrown.
        if (Time.Stepped)
            Task.WaitAny(task);
        return task;
    }
}
