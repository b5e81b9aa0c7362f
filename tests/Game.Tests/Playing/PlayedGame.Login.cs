using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    /// <summary>Goes through the options to the login window.</summary>
    public LoginWindow OpenLogin()
    {
        Click(LobbyTopBar.instance!._optionsButton!);
        Click("CONNECT");
        return Window<LoginWindow>();
    }

    /// <summary>Types into both fields of the login window, and presses enter.</summary>
    public void FillIn(LoginWindow window, string name, string password)
    {
        foreach (var (field, text) in new[] { (window._name, name), (window._password, password) })
        {
            Click(field.Node);
            while (field.Text.Length > 0)
                Type(Key.Backspace);
            SendText(text);
            Wait(2 * FRAME);
        }
        Type(Key.Enter);
    }

    /// <summary>Logs in, and waits until the game server has answered to that.</summary>
    public void LogIn(string name, string password = "reed-and-rush")
    {
        FillIn(OpenLogin(), name, password);
        Until(() => Log.Exists(line =>
            line.Contains("OnFbConnected: registered") || line.Contains("OnFbConnected: found")));
    }

    /// <summary>Logs in without the way through the options, which not every edition has.</summary>
    public void LogInAtOnce(string name)
    {
        Until(() => UiManager.instance.IsFree);
        SocialNetworkFacebook.FacebookLogin(onConnected: null, onError: null, requirePublish: false);
        FillIn(Window<LoginWindow>(), name, "reed-and-rush");
    }

    protected virtual void SendText(string text) => Input.FeedText(text);
}
