using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Goes on to another scene and shows on a bar how far that is.</summary>
public class SceneLoadingController : Component
{
    public Slider? _progressBar;
    public string _levelToLoad = "main-scene";

    private LoadOperation? _asyncOp;

    protected override void OnStart() => StartRoutine(Load());

    protected override void OnUpdate()
    {
        if (_progressBar.Exists() && _asyncOp != null) _progressBar.Value = _asyncOp.Progress;
    }

    // The new scene ends this one before another frame comes, and a bar that outlives it must not stay short.
    protected override void OnDestroyed()
    {
        if (_progressBar.Exists() && _asyncOp != null) _progressBar.Value = 1;
    }

    private IEnumerator Load()
    {
        yield return Wait.EndOfFrame;
        _asyncOp = Scenes.LoadAsync(_levelToLoad);
        yield return _asyncOp;
    }
}
