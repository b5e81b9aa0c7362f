using System.Collections;

namespace Quillmarsh.Engine;

/// <summary>A flow that spans frames: an iterator that a component owns. Others can wait for it or stop it.</summary>
public sealed class Routine : IWait
{
    private readonly Component _owner;

    // The flow itself, and on top of it the iterators that it waits for.
    private readonly Stack<IEnumerator> _steps = new(2);
    private object? _waitsFor;
    private int _lastStepFrame;

    internal Routine(Component owner, IEnumerator steps)
    {
        _owner = owner;
        _steps.Push(steps);
        Method = MethodOf(steps);
    }

    /// <summary>True when the flow has ended, was stopped or has failed.</summary>
    public bool IsDone { get; private set; }

    /// <summary>The name of the method that made the iterator, by which it can be stopped.</summary>
    public string Method { get; }

    /// <summary>Ends the flow; called from inside it, the current step still finishes.</summary>
    public void Stop()
    {
        IsDone = true;
        _owner.Routines?.Remove(this);
    }

    internal bool WaitsForEndOfFrame => _waitsFor == Wait.EndOfFrame;

    internal bool LastStepWasInEarlierFrame => _lastStepFrame < Time.Frame;

    /// <summary>Runs the next stretch, unless its wait goes on.</summary>
    internal void Step()
    {
        try
        {
            if (_waitsFor is IWait wait && !wait.IsDone)
                return;
            _waitsFor = null;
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
                _lastStepFrame = Time.Frame;
                return;
            }
        }
        catch (Exception e)
        {
            Log.Exception(e, $"routine {Method} of {_owner}");
        }
        // A flow that goes on has returned above; this one has ended or failed.
        Stop();
    }

    // The compiler names the class behind an iterator "<Method>d__7".
    private static string MethodOf(IEnumerator steps)
    {
        var name = steps.GetType().Name;
        var end = name.IndexOf('>');
        return name.StartsWith('<') && end > 1 ? name[1..end] : name;
    }
}
