using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Asks whether the game may send notifications. Any other way out than yes is a no.</summary>
public class IncentivizedPushWindow : FullScreenWindow
{
    public static IncentivizedPushWindow? instance;

    private bool _saidYes;

    /// <summary>Allows notifications.</summary>
    [Bindable]
    public void YesButtonOnClick()
    {
        // A click that can't close the window yet is no answer.
        if (CanHide(overrideAdvance: false))
            _saidYes = true;
        Hide();
    }

    /// <summary>Refuses notifications.</summary>
    [Bindable]
    public void NoButtonOnClick() => Hide();

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    protected override void BeforeClose() => IncentivizedPush.Answer(_saidYes);
}
