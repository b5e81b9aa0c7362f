namespace Quillmarsh.Engine;

/// <summary>
/// Raises multicast callbacks so that one faulty subscriber does not keep the others from hearing of it.
/// </summary>
public static class Events
{
    public static void Raise(this Action? handlers)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                handler();
            }
            catch (Exception e)
            {
                Report(e, handler);
            }
    }

    public static void Raise<T>(this Action<T>? handlers, T a)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                handler(a);
            }
            catch (Exception e)
            {
                Report(e, handler);
            }
    }

    public static void Raise<T1, T2>(this Action<T1, T2>? handlers, T1 a, T2 b)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                handler(a, b);
            }
            catch (Exception e)
            {
                Report(e, handler);
            }
    }

    public static void Raise<T1, T2, T3>(this Action<T1, T2, T3>? handlers, T1 a, T2 b, T3 c)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            try
            {
                handler(a, b, c);
            }
            catch (Exception e)
            {
                Report(e, handler);
            }
    }

    /// <summary>
    /// Logs what a subscriber threw; for delegates of other shapes, whose raisers walk them themselves.
    /// </summary>
    public static void Report(Exception e, Delegate handler) =>
        Log.Exception(e, $"subscriber {handler.Method.DeclaringType?.Name}.{handler.Method.Name}");
}
