using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The base of what lies beside a <see cref="SymbolAnimation"/> and changes its look as the symbol spins, lands and
/// wins.
/// </summary>
public abstract class SymbolBehaviour : Component
{
    protected SymbolAnimation? _symbolAnimation { get; private set; }

    protected Picture? Still => _symbolAnimation?._staticAnimationSR.OrNull();

    protected override void OnCreated()
    {
        _symbolAnimation = Get<SymbolAnimation>();
        _symbolAnimation?.OnAttach += (_, _) => Attached();
        _symbolAnimation?.OnPlay += (_, _) => Played();
        _symbolAnimation?.OnPause += _ => Paused();
        _symbolAnimation?.OnReelStop += _ => ReelStopped();
    }

    /// <summary>The art has been put into a cell.</summary>
    protected virtual void Attached()
    {
    }

    /// <summary>A pulse of its win begins.</summary>
    protected virtual void Played()
    {
    }

    /// <summary>The win is paused by <see cref="SymbolAnimation.Pause"/>, and what moved is hidden.</summary>
    protected virtual void Paused()
    {
    }

    protected virtual void ReelStopped()
    {
    }
}
