using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A machine's own rules for the message line; they are asked before the common ones.</summary>
public class InformationMessagesData : Component
{
    public InformationMessage[] _messages = [];

    protected override void OnCreated()
    {
        if (InformationMessages.instance.Exists())
            InformationMessages.instance.NewDataLoaded(this);
        else
            Logger.LogError("InformationMessages not created.");
    }
}
