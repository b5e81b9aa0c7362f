using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The client of the store that sells coins.</summary>
public partial class IAPManager : Component
{
    public static IAPManager? instance;

    protected override void OnCreated() => instance = this;

    public void AfterLoaded()
    {
    }

    public void OnResumePause()
    {
    }

    public void AfterFailWait(string error)
    {
    }

    public void OnInitializeFailed(string error)
    {
    }
}
