using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One template on its way; its asker polls <see cref="_loading"/>.</summary>
public class GameObjectLoadingRequest
{
    public string _path = "";

    /// <summary>False once the callback has run, or the request was stopped.</summary>
    public bool _loading = true;

    internal Action<Template> _finish = _ => { };

    /// <summary>Its name is locked while it runs, so that the same object is not made twice.</summary>
    internal bool _holdsName;

    /// <summary>This request is the one that loads; all others wait.</summary>
    internal bool _hasTurn;
    internal Routine? _routine;
}
