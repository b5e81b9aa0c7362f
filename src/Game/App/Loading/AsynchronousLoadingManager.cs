using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Loads screens, bars and windows by name, one at a time, and never the same one twice at once.</summary>
public class AsynchronousLoadingManager : Component
{
    public static AsynchronousLoadingManager? _instance;

    private readonly HashSet<string> _asyncLock = [];
    private bool _loading;

    /// <summary>Makes the one manager, if it is missing.</summary>
    public static void ManageSingleton()
    {
        if (!_instance.Exists()) new Node("_AsynchronousLoadingManager").Add<AsynchronousLoadingManager>();
    }

    protected override void OnCreated()
    {
        if (_instance.Exists())
        {
            Node.Destroy();
            return;
        }
        _instance = this;
        Scenes.Keep(Node);
    }

    /// <summary>
    /// Loads a template and sets it into the scene; null when the same one is under way. The callback gets the new
    /// object, or null when the check forbade it.
    /// </summary>
    public static GameObjectLoadingRequest? RequestGameObjectLoad(
        string resourceName, Action<Node?>? callback = null,
        Func<Template, bool>? instantiateCheck = null, bool ignoreLock = false)
    {
        ManageSingleton();
        if (!ignoreLock && !_instance!._asyncLock.Add(resourceName)) return null;
        var request = new GameObjectLoadingRequest { _path = resourceName, _holdsName = !ignoreLock };
        request._finish = template =>
        {
            var allowed = instantiateCheck?.Invoke(template) != false;
            if (!allowed)
                Logger.Log("AsynchronousLoadingManager: *NOT* Instantiating, because the check failed: "
                    + resourceName);
            var made = allowed ? template.Spawn() : null;
            callback?.Invoke(made);
        };
        return _instance!.Start(request);
    }

    /// <summary>Loads a template without setting it into the scene.</summary>
    public static GameObjectLoadingRequest RequestTemplateLoad(string resourceName, Action<Template> callback)
    {
        ManageSingleton();
        return _instance!.Start(new GameObjectLoadingRequest { _path = resourceName, _finish = callback });
    }

    /// <summary>Gives up a request, wherever it stands.</summary>
    public static void StopGameObjectLoad(GameObjectLoadingRequest? request)
    {
        if (request is not { _loading: true }) return;
        request._routine?.Stop();
        _instance!.End(request);
    }

    private GameObjectLoadingRequest Start(GameObjectLoadingRequest request)
    {
        Logger.LogDetail("AsynchronousLoadingManager: loading " + request._path);
        request._routine = StartRoutine(Load(request));
        return request;
    }

    private IEnumerator Load(GameObjectLoadingRequest request)
    {
        while (_loading) yield return null;
        _loading = true;
        request._hasTurn = true;
        var load = Assets.LoadAsync<Template>(request._path);
        yield return load;
        try
        {
            if (load.Result is Template template) request._finish(template);
        }
        catch (Exception e)
        {
            // one window's mistake must not keep all others from loading
            Logger.LogException(e);
        }
        End(request);
    }

    // Releases only what this request holds: another one may have the turn.
    private void End(GameObjectLoadingRequest request)
    {
        if (request._holdsName) _asyncLock.Remove(request._path);
        if (request._hasTurn) _loading = false;
        request._hasTurn = false;
        request._loading = false;
        request._routine = null;
    }
}
