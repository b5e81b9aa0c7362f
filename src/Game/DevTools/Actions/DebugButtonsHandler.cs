using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The developer actions. Each can be called by its name, from the panel or the console.</summary>
public sealed partial class DebugButtonsHandler : Component
{
    /// <summary>The panel on the same node, which has made its buttons by now; the console acts without one.</summary>
    private OptionsScreenDebugButtons? _buttons => Get<OptionsScreenDebugButtons>();

    private static PersistedData Record => DataPersister.instance._data!;

    protected override void OnCreated()
    {
        if (!DataPersister.IsAdmin)
        {
            Node.Active = false;
            return;
        }
        UpdatedPredefinedReelIndexesText();
        if (IsEditingReels)
            UpdateReelEditText();
        ShowServer();
    }

    protected override void OnStart() => SetRemoteConsoleText();

    /// <summary>Closes the options, so that what was asked for shows at once.</summary>
    [Bindable]
    public void Hide() => HideOptions();

    internal static void HideOptions() =>
        OptionsScreen.instance.OrNull()?.HideOrHideImmediately(runPendingActions: true);

    /// <summary>Closes the options and opens a window once they have gone, since none opens before.</summary>
    internal static void HideThen(Action next)
    {
        HideOptions();
        Brain.instance.StartRoutine(Later());

        IEnumerator Later()
        {
            yield return Wait.While(() => OptionsScreen.instance.Exists());
            next();
        }
    }

    /// <summary>Shows a developer view, in place of one of its kind that is open already.</summary>
    internal static void OpenView<T>(Template? view) where T : Component
    {
        HideOptions();
        World.Root.GetBelow<T>()?.Node.DestroyNow();
        view?.Spawn();
    }

    private static void Switch<T>(string template) where T : Component
    {
        var open = World.Root.GetBelow<T>();
        if (open == null)
            Assets.Load<Template>(template)?.Spawn();
        else
            open.Node.Destroy();
        Logger.Log($"{typeof(T).Name}: {OnOrOff(open == null)}");
    }

    private static string OnOrOff(bool on) => on ? "On" : "Off";
}
