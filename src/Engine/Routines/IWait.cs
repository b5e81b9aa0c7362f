namespace Quillmarsh.Engine;

/// <summary>Something a routine can wait for by yielding it: a load, a web request, a tween, another routine.</summary>
public interface IWait
{
    bool IsDone { get; }
}
