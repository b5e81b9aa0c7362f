/*
 * Sets each listed node active or inactive once, at creation: an entry shows when at least one of
 * its ticked flags meets the edition set in GameSettings.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Shows things in two of the editions only.</summary>
public class CustomGameObjects : Component
{
    public class ObjectEntry
    {
        public Node? t;
        public bool moonbrook = true;
        public bool vendrick = true;
    }

    public ObjectEntry[] _objects = [];

    protected override void OnCreated()
    {
        var edition = GameSettings.instance;
        foreach (var entry in _objects)
            entry.t?.Active = entry.moonbrook && edition._isMoonbrook || entry.vendrick && edition._isVendrick;
    }
}
