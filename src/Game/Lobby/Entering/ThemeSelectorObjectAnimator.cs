using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>On a tile: plays the edition's way from the card into its machine.</summary>
public sealed class ThemeSelectorObjectAnimator : Component
{
    private Node? _animationGO;
    private bool _animating;

    /// <summary>Starts the animation, once until the lobby has gone or the entry is called off.</summary>
    public void PlayShortAnimation(SlotMachineLobbyConfig config)
    {
        var name = GameSettings.instance._footprint?.themeLoadingAnimation;
        if (_animating || name.IsEmpty())
            return;
        _animating = true;
        UiManager.instance._onLobbyShow += CallOff;
        // One that comes too late would wait for a machine that is already there.
        AsynchronousLoadingManager.RequestGameObjectLoad(name, made => Play(made, config),
            instantiateCheck: _ => this.Exists() && IsLive && _animating && SlotMachine.instance?.IsLive != true);
    }

    /// <summary>No machine comes after all: the lobby is to be seen again.</summary>
    public void CallOff()
    {
        _animationGO.Destroy();
        Forget();
    }

    protected override void OnDisabled()
    {
        if (_animationGO.OrNull()?.Get<ThemeSelectorAnimation>() is { } animation)
            animation.StopAnimation();
        else
            _animationGO.Destroy();
        Forget();
    }

    private void Play(Node? made, SlotMachineLobbyConfig config)
    {
        _animationGO = made;
        if (made?.Get<ThemeSelectorAnimation>() is not { } animation)
        {
            made?.Position = Node.Position;
            return;
        }
        ThemeSelectorAnimation._runningInstance = animation;
        animation.PlayAnimation(Get<UITileNew>()?._lobbyCard?.Node ?? Node, config);
    }

    private void Forget()
    {
        if (!_animating)
            return;
        UiManager.instance?._onLobbyShow -= CallOff;
        _animationGO = null;
        _animating = false;
        ThemeSelectorAnimation._runningInstance = null;
    }
}
