using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Marks a machine's frame, or a piece of it, which gives way where the edition has a cabinet.</summary>
public sealed class OwnFrame : Component
{
    /// <summary>The names of children that belong to the board, and stay.</summary>
    public string[] _stays = [];

    protected override void OnCreated()
    {
        if (!UiManagerBrisbow.instance.Exists())
            return;
        if (_stays.Length == 0)
            Node.Active = false;
        else
            foreach (var child in Node.Children)
                child.Active &= _stays.Contains(child.Name);
    }
}
