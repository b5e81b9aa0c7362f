namespace Quillmarsh.Engine;

/// <summary>Runs a component's hook so that what it throws is logged and ends nothing else.</summary>
internal static class Guard
{
    public static void Run(Component component, Action<Component> hook)
    {
        try
        {
            hook(component);
        }
        catch (Exception e)
        {
            Log.Exception(e, component.ToString());
        }
    }
}
