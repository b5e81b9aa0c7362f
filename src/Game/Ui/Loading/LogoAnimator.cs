using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the logo come to life over the loading screen and leave again.</summary>
public class LogoAnimator : Component
{
    private const float FADE_TIME = 0.5f;

    public Node? _staticAnim;
    public Node? _animIn;
    public Node? _animOut;

    /// <summary>Shows the still logo when its way in is over.</summary>
    [Bindable]
    public void PlayStatic()
    {
        _animIn?.Active = false;
        _animOut?.Active = false;
        _staticAnim?.Active = true;
    }

    /// <summary>Fades the logo in.</summary>
    [Bindable]
    public void PlayAnimIn()
    {
        if (_staticAnim?.Require<Group>() is not { } logo)
            return;
        _staticAnim.Active = true;
        _animIn?.Active = true;
        logo.Alpha = 0;
        logo.FadeTo(1, FADE_TIME);
    }

    /// <summary>Fades the logo out, and then the loading screen.</summary>
    [Bindable]
    public void PlayAnimOut()
    {
        _animOut?.Active = true;
        if (_staticAnim?.Require<Group>() is not { } logo)
            return;
        Tween.Kill(logo);
        logo.FadeTo(0, FADE_TIME).OnDone(() =>
        {
            _animOut?.Active = false;
            LoadingBackgroundController._instance.OrNull()?.FadeBackground();
        });
    }
}
