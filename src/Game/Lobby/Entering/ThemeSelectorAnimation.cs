using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Leads from a machine's card into the machine.</summary>
public abstract class ThemeSelectorAnimation : Component
{
    /// <summary>Seconds after which the lobby goes, whatever the animation is still waiting for.</summary>
    private const float TIME_OUT = 4;

    public static ThemeSelectorAnimation? _runningInstance;

    private Action? _unloadLobbyCb;

    /// <summary>The machine is set up behind the lobby.</summary>
    protected bool IsMachineThere { get; private set; }

    /// <summary>Starts the animation at the card that was chosen.</summary>
    public abstract void PlayAnimation(Node newCard, SlotMachineLobbyConfig config);

    /// <summary>Ends the animation when the lobby has gone.</summary>
    public virtual void StopAnimation() => Node.Destroy();

    /// <summary>The machine is ready: the animation ends and lets the lobby go.</summary>
    public void OnMachineLoad(Action unloadLobbyCb)
    {
        _unloadLobbyCb = unloadLobbyCb;
        IsMachineThere = true;
        Tweens.After(this, TIME_OUT, UnloadLobby);
    }

    /// <summary>Lets the lobby go, once.</summary>
    protected void UnloadLobby()
    {
        var unload = _unloadLobbyCb;
        _unloadLobbyCb = null;
        unload?.Invoke();
    }

    /// <summary>A moving copy of a card, which the lobby's grid and its clearing leave alone.</summary>
    protected static Node CopyOf(Node card, Node parent)
    {
        var copy = card.Clone(parent);
        copy.GetBelow<JackpotCounter>()?.Node.Destroy();
        copy.Get<ThemeSelectorCard>()?.ShowLocked(locked: false);
        foreach (var animator in copy.GetAllBelow<Animator>())
            animator.Speed = 1;
        return copy;
    }
}
