using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Passes on the moments of the clips that play on its node.</summary>
public sealed class AnimationEventsListener : Component
{
    public event Action<string>? OnEventReceived;

    /// <summary>A clip has reached the moment of that name.</summary>
    [Bindable]
    public void RegisterEvent(string name) => OnEventReceived.Raise(name);
}
