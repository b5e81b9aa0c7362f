using System.Collections;

namespace Quillmarsh.Engine;

/// <summary>A flow that spans frames: an iterator that a component owns. Others can wait for it or stop it.</summary>
public sealed class Routine : IWait
{
    private readonly Component _owner;
    private readonly Stack<IEnumerator> _steps = new(2);
    private object? _waitsFor;
    private int _frame;

    internal Routine(Component owner, IEnumerator steps)
    {
        _owner = owner;
        _steps.Push(steps);
        Method = MethodOf(steps);
    }

    /// <summary>True when the flow has ended, was stopped or has failed.</summary>
    public bool IsDone { get; private set; }

    /// <summary>The name of the method that made the iterator.</summary>
    public string Method { get; }

    /// <summary>Ends the flow; called from inside it, the current step still finishes.</summary>
    public void Stop() => IsDone = true;

    internal bool WaitsForEndOfFrame => _waitsFor == Wait.EndOfFrame;

    internal bool IsDue => _frame < Time.Frame && (_waitsFor is not IWait wait || wait.IsDone);

    internal void Step()
    {
        _waitsFor = null;
        try
        {
            while (!IsDone && _steps.TryPeek(out var steps))
            {
                if (!steps.MoveNext())
                {
                    _steps.Pop();
                    (steps as IDisposable)?.Dispose();
                    continue;
                }
                if (steps.Current is IEnumerator inner)
                {
                    _steps.Push(inner);
                    continue;
                }
                _waitsFor = steps.Current;
                _frame = Time.Frame;
                return;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, $"routine {Method} of {_owner}");
        }
        IsDone = true;
    }

    // The compiler names the class behind an iterator "<Method>d__7".
    private static string MethodOf(IEnumerator steps)
    {
        var name = steps.GetType().Name;
        var end = name.IndexOf('>');
        return name.StartsWith('<') && end > 1 ? name[1..end] : name;
    }
}
