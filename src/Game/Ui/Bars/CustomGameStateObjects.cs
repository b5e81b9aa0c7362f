/*
 * Each component enters a shared static set on creation and leaves it on destruction, which is how
 * SetAll reaches those that exist. An entry is shown when its state equals the given one and
 * hidden otherwise.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows some things in the lobby only, and others in machines only.</summary>
public sealed class CustomGameStateObjects : Component
{
    private static HashSet<CustomGameStateObjects> _customGameStateObjects = [];

    public ObjectEntry[] _objects = [];

    public enum TargetState
    {
        Lobby = 0,
        SlotMachine = 1,
    }

    public sealed class ObjectEntry
    {
        public TargetState _state;
        public Node? _gameObject;
    }

    /// <summary>Switches all that exist; buttons take the given time to fade.</summary>
    public static void SetAll(TargetState state, float seconds)
    {
        foreach (var objects in _customGameStateObjects)
            objects.SetState(state, seconds);
    }

    protected override void OnCreated() => _customGameStateObjects.Add(this);

    /// <summary>
    /// Lobby entries show from here until the next SetAll, even if a machine is already open.
    /// </summary>
    protected override void OnStart() => SetState(TargetState.Lobby, 0);

    protected override void OnDestroyed() => _customGameStateObjects.Remove(this);

    private void SetState(TargetState state, float seconds)
    {
        foreach (var entry in _objects)
        {
            var isShown = entry._state == state;
            var node = entry._gameObject.OrNull();
            // A button is switched through its wrapper, which takes the seconds; another node
            // changes at once, and a missing one is skipped.
            var button = node?.Get<SpriteButtonWrapper>();
            if (button != null)
                button.Show(isShown, seconds);
            else
                node?.Active = isShown;
        }
    }
}
