using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Asks for the name, password and portrait of a practice account.</summary>
public class LoginWindow : FullScreenWindow
{
    public TextField _name = null!;
    public TextField _password = null!;

    /// <summary>A button for each guest. Its child "portrait" is the picture; the others mark it as chosen.</summary>
    public SpriteButton[] _portraits = [];

    public SpriteButton _connectButton = null!;
    public Label _bonus = null!;

    /// <summary>Says why a login failed, in the place of the usual line.</summary>
    public Label _problem = null!;
    public Node _usualLine = null!;

    private PracticeNetwork? _network;
    private int? _portrait;

    private bool IsWaiting
    {
        get => !_connectButton.Interactable;
        set
        {
            _password.Interactable = !value;
            _name.Interactable = !value;
            _connectButton.Interactable = !value;
        }
    }

    public void Setup(PracticeNetwork network) => _network = network;

    /// <summary>Sends the login, unless it is plain already that it can't work.</summary>
    [Bindable]
    public void Connect()
    {
        var stands = CanHide(overrideAdvance: true);
        if (IsWaiting || !stands || _network == null)
            return;
        if (AccountRules.Objection(_name.Text.Trim(), _password.Text) is { } objection)
            Refuse(objection);
        else
            StartRoutine(LogIn(_network));
    }

    protected override void OnStart()
    {
        base.OnStart();
        _bonus.SetNumber(AccountRules.CONNECTION_BONUS);
        _name.MaxLength = AccountRules.LONGEST_NAME;
        _password.MaxLength = AccountRules.LONGEST_PASSWORD;
        // A moment later, or the same press of the enter key would submit the password too.
        _name.Submitted += () => HelperMethods.CallAfterDelay(_password.Focus, 0.05f, this);
        _password.Submitted += Connect;
        _name.Changed += ClearProblem;
        _password.Changed += ClearProblem;
        foreach (var (number, button) in _portraits.Index())
            button.Clicked += () => Choose(number);
        _name.Focus();
        DoneLoading();
    }

    private IEnumerator LogIn(PracticeNetwork network)
    {
        IsWaiting = true;
        yield return network.Submit(_name.Text.Trim(), _password.Text, _portrait, Refuse);
        IsWaiting = false;
        if (network.UserId != null)
            Hide(overrideAdvance: true);
    }

    private void Choose(int portrait)
    {
        _portrait = portrait;
        foreach (var (number, button) in _portraits.Index())
            foreach (var child in button.Node.Children)
                if (child.Name != "portrait")
                    child.Active = number == portrait;
    }

    private void Refuse(string why)
    {
        _problem.Text = why;
        _usualLine.Active = false;
        _problem.Node.Shake(strength: 6, seconds: 0.3f);
    }

    private void ClearProblem()
    {
        _problem.Text = "";
        _usualLine.Active = true;
    }
}
