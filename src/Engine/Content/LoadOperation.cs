namespace Quillmarsh.Engine;

/// <summary>A load that a routine can wait for.</summary>
public sealed class LoadOperation : IWait
{
    private static List<LoadOperation> _waiting = [];

    private readonly Func<object?> _load;
    private readonly Action<object?>? _then;

    private LoadOperation(Func<object?> load, Action<object?>? then)
    {
        _load = load;
        _then = then;
    }

    public bool IsDone { get; private set; }
    public float Progress => IsDone ? 1 : 0;

    /// <summary>What was loaded, or null when there is no such asset.</summary>
    public object? Result { get; private set; }

    internal static LoadOperation Start<T>(string name, Action<object?>? then = null) where T : class
    {
        var operation = new LoadOperation(() => Assets.Load<T>(name), then);
        _waiting.Add(operation);
        return operation;
    }

    /// <summary>Finishes the oldest waiting load, so that no frame bears more than one.</summary>
    internal static void RunNext()
    {
        if (_waiting.Count == 0)
            return;
        var next = _waiting[0];
        _waiting.RemoveAt(0);
        try
        {
            next.Result = next._load();
            next._then?.Invoke(next.Result);
        }
        catch (Exception e)
        {
            Log.Exception(e, "loading");
        }
        next.IsDone = true;
    }
}
