using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A screen before the lobby: a path of events, of which the present one opens the lobby's panel.</summary>
public class UILobbyMap : Component
{
    private const int PRESENT_EVENT = 2;
    private const int STARS_OF_PAST_EVENTS = 3;
    private const float FADE_TIME = 0.4f;

    public static UILobbyMap? instance;

    public Template _eventPrefab = null!;
    public Node[] _eventPositions = [];

    /// <summary>Fades the edition's map in over the machine, if it has one.</summary>
    public static void Show()
    {
        var map = instance.OrNull();
        if (map == null || map.Node.Active)
            return;
        map.Node.Active = true;
        var whole = map.Node.Require<Group>();
        whole.Alpha = 0;
        whole.FadeTo(1, FADE_TIME);
    }

    /// <summary>Hides the edition's map, if it has one.</summary>
    public static void Hide() => instance.OrNull()?.Node.Active = false;

    protected override void OnStart()
    {
        instance = this;
        foreach (var (index, place) in _eventPositions.Index())
        {
            var stop = _eventPrefab.Spawn(place).Get<UILobbyMapEvent>()!;
            stop.Node.LocalPosition = Vector3.Zero;
            if (index < PRESENT_EVENT)
                stop.SetComplete(STARS_OF_PAST_EVENTS);
            else if (index > PRESENT_EVENT)
                stop.SetLocked();
            else
            {
                stop.SetActive();
                stop._activeState._spinButton.Clicked += UILobbyContainer.ShowIfAny;
            }
        }
    }
}
