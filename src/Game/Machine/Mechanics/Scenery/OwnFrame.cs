using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Marks a machine's frame, or a piece of it, which gives way where the edition has a cabinet.</summary>
public sealed class OwnFrame : Component
{
    /// <summary>The names of children that belong to the board, and stay.</summary>
    public string[] _stays = [];

    /// <summary>The share of its size at which a piece that must not vanish fits the cabinet's window.</summary>
    public float _shrinksTo;

    protected override void OnCreated()
    {
        if (!UiManagerBrisbow.instance.Exists())
            return;
        if (_shrinksTo > 0)
            Node.LocalScale *= new Vector3(_shrinksTo, _shrinksTo, 1);
        else if (_stays.Length == 0)
            Node.Active = false;
        else
            foreach (var child in Node.Children)
                if (!_stays.Contains(child.Name))
                    child.Active = false;
    }
}
