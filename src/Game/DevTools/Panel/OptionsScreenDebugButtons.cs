using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The administrators' panel in the options: a button that unfolds into pages of developer actions.</summary>
public sealed partial class OptionsScreenDebugButtons : Component
{
    private const float DETACHED_SCALE = 0.55f;
    private const float DETACHED_MARGIN = 8;
    private const float MACHINE_BAR_HEIGHT = 96;

    // Outlasts the window, so that the next action is two clicks away: the options, then its button.
    private static bool _isUnfolded;

    public Template? _saveGamePrefab;
    public Template? _finalBoardDebug;
    public TextBoxProxy? _server;

    /// <summary>All that shows while the panel is unfolded.</summary>
    public Node _sheet = null!;
    public Node _opener = null!;
    public Label _detachText = null!;

    /// <summary>Repeats the last line that a button has logged.</summary>
    public Label _status = null!;

    /// <summary>What carries the panel while it is detached.</summary>
    public Node? canvas;

    protected override void OnCreated() => BuildPages();

    protected override void OnStart()
    {
        ShowPage();
        Unfold(_isUnfolded);
    }

    [Bindable]
    public void Open() => Unfold(unfolded: true);

    /// <summary>Folds the panel up, and the options show again; a detached one is removed.</summary>
    [Bindable]
    public void Close()
    {
        if (canvas.Exists())
            DettachOrClose();
        else
            Unfold(unfolded: false);
    }

    /// <summary>Runs a developer action by its name.</summary>
    [Bindable]
    public void DebugButtonPressed(string call) => Run(() =>
    {
        if (!Node.Send(call))
            Logger.LogWarning("There is no developer action " + call);
    });

    [Bindable]
    public void OpenSaveGameWindow() => DebugButtonsHandler.OpenView<SaveGameWindow>(_saveGamePrefab);

    [Bindable]
    public void FinalBoardDebug() => DebugButtonsHandler.OpenView<FinalBoardDebug>(_finalBoardDebug);

    /// <summary>Brings up the promotion that waits for that kind of moment.</summary>
    [Bindable]
    public void TriggerPromo(int index)
    {
        if (DebugButtonsHandler.PromosThatHaveCome() is { } promos)
            DebugButtonsHandler.HideThen(() => promos.TriggerPromoType((PromoInfo.TriggerType)index));
    }

    /// <summary>Starts Vesko's run, or ends it.</summary>
    [Bindable]
    public void TempVeskoBonus()
    {
        if (RunningAnimationController.instance.OrNull() is not { } runner)
            Logger.Log("The run is Vesko's: enter that machine first.");
        else if (VeskoBonusGame.instance.Exists() || SlotMachine.instance?.IsAtRest == true)
            DebugButtonsHandler.HideThen(() => runner.OrNull()?.DebugToggleCameraTransition());
        else
            Logger.Log("The run starts only while the machine rests.");
    }

    /// <summary>Lets the panel float above every screen; the second time it closes it.</summary>
    [Bindable]
    public void DettachOrClose()
    {
        if (canvas.Exists())
        {
            canvas.Destroy();
            return;
        }
        canvas = new Node("Debug Parent") { Layer = Layers.uiLayerMask };
        canvas.Add<SortGroup>().SortingLayer = "Fade";
        Node.SetParent(canvas);
        _detachText.Text = "Close";

        // At its full size it would hide the game that it is to steer.
        var screen = CameraLocator.instance!._ui!.WorldRect;
        var margin = new Vector2(DETACHED_MARGIN, MACHINE_BAR_HEIGHT + DETACHED_MARGIN);
        var middle = screen.Min + _sheet.Box!.Size * DETACHED_SCALE / 2 + margin;
        _sheet.ScaleTo(new Vector3(DETACHED_SCALE, DETACHED_SCALE, 1) / Node.WorldScale, 0.2f);
        _sheet.MoveTo(new Vector3(middle, _sheet.Position.Z), 0.2f);
        DebugButtonsHandler.HideOptions();
    }

    private void Unfold(bool unfolded)
    {
        _isUnfolded = unfolded;
        _sheet.Active = unfolded;
        _opener.Active = !unfolded;
    }

    private void Run(Action action)
    {
        var lastMessage = LogTap.Catch(action).LastOrDefault() ?? "";
        _status.Text = lastMessage.Split('\n')[0];
    }
}
