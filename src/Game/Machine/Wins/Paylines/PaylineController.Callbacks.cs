using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class PaylineController
{
    private Action? _doneShowingResultsCallback;
    private Action? _oneTimeResultsCallback;

    // A new list of wins has not been shown once yet.
    private bool _resultsCallbackOneTimeTrigger;

    /// <summary>
    /// Calls when a list of wins has been shown once: always, or just this time instead of all others.
    /// </summary>
    public void AddDoneShowingResultsCallback(Action cb, bool oneTime)
    {
        if (oneTime)
            _oneTimeResultsCallback = cb;
        else
            _doneShowingResultsCallback += cb;
    }

    public void RemoveDoneShowingResultsCallback(Action cb) => _doneShowingResultsCallback -= cb;

    private void TellDoneShowingResults()
    {
        if (!_resultsCallbackOneTimeTrigger)
            return;
        _resultsCallbackOneTimeTrigger = false;
        var callback = _oneTimeResultsCallback ?? _doneShowingResultsCallback;
        _oneTimeResultsCallback = null;
        callback.Raise();
    }
}
