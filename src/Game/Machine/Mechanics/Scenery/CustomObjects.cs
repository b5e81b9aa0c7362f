/*
 * Spawns the listed templates when the machine reports its controls as loaded, and remembers the
 * instances so that it can remove them. Each entry is first checked against the shape of the
 * screen, then hung on the parent it names. A repeated load replaces the earlier instances instead
 * of adding to them.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Hangs a theme's things on the reels or into the controls, so that they move with those.</summary>
public sealed class CustomObjects : Component
{
    public ObjectEntry[] _objects = [];

    private readonly List<Node> _instances = [];
    private SlotMachine? _slotMachine;

    /// <summary>What a thing hangs on.</summary>
    public enum TargetParent
    {
        Default = 0,
        ReelsHolder = 1,
        UiFront = 2,
        UiBack = 3,
    }

    /// <summary>One thing, and the screens that have room for it.</summary>
    public sealed class ObjectEntry
    {
        public Template? template;
        public TargetParent parent;
        public bool phone = true;
        public bool tablet = true;
    }

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        _slotMachine?.AddOnUiLoadCallback(Create);
    }

    protected override void OnDestroyed()
    {
        // Create was registered through AddOnUiLoadCallback, but comes off the event itself.
        _slotMachine?.OnLoadUi -= Create;
        DestroyObjects();
    }

    private void Create(UiManagerSlotMachine controls)
    {
        DestroyObjects();
        // Only the aspect ratio decides: a screen exactly at the limit still counts as a phone.
        var isPhone = Brain._aspectRatio >= Brain.ASPECT_RATIO_FOR_WIDESCREEN_SLOTMACHINE;
        foreach (var entry in _objects)
        {
            var hasRoom = isPhone ? entry.phone : entry.tablet;
            if (entry.template == null || !hasRoom)
                continue;
            var made = entry.template.Spawn(ParentOf(entry.parent, controls));
            // Puts the thing at its parent's origin, whatever position the template brings; an
            // offset has to sit on a node inside the template.
            made.LocalPosition = Vector3.Zero;
            _instances.Add(made);
        }
    }

    /// <summary>
    /// UiFront falls back on the controls' root if there is no front root; Default and unlisted
    /// values give this component's own node.
    /// </summary>
    private Node? ParentOf(TargetParent parent, UiManagerSlotMachine controls) => parent switch
    {
        TargetParent.ReelsHolder => _slotMachine!._reelsHolder,
        TargetParent.UiFront => controls._uiFrontRoot.OrNull()?.Node ?? controls._uiRoot,
        TargetParent.UiBack => controls._uiBehindRoot,
        _ => Node,
    };

    private void DestroyObjects()
    {
        foreach (var made in _instances)
            made.Destroy();
        // Keeps the next call from destroying the same nodes again.
        _instances.Clear();
    }
}
