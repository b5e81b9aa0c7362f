using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Plays a window's own way of coming and going.</summary>
public abstract class FullScreenWindowAnimator : Component
{
    /// <summary>Starts the way in; the answer can be waited for.</summary>
    public abstract IWait Show(FullScreenWindow sender, Action? callback);

    /// <summary>Starts the way out; the answer can be waited for.</summary>
    public abstract IWait Hide(FullScreenWindow sender, Action? callback);
}
