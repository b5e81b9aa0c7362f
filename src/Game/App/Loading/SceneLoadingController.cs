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

    private IEnumerator Load()
    {
        yield return Wait.EndOfFrame;
        yield return _asyncOp = Scenes.LoadAsync(_levelToLoad);
    }
}
