using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Another device plays with this player's id; offers to register anew.</summary>
public class DeviceGuidConflictDialog : FullScreenWindow
{
    public static DeviceGuidConflictDialog? instance;

    private Routine? _registration;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    // Nothing can be saved under this id, so there is no way on without a new one.
    public override bool Advance() => true;

    [Bindable]
    public void Retry()
    {
        var isRegistering = _registration?.IsDone == false;
        if (!isRegistering)
            _registration = RemoteSaves.instance?.RegisterGuid(OnDoneRegistering);
    }

    private void OnDoneRegistering()
    {
        if (this.Exists())
            Hide(overrideAdvance: true);
    }
}
