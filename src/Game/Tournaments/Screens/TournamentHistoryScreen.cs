/*
 * Lists past results as rows, taken from _data if it was set before showing, otherwise from the
 * shared state through ServerWait. Initialize swaps the loading section for the loaded one and
 * spawns a TournamentHistorySlot for each result.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The player's past results.</summary>
public class TournamentHistoryScreen : FullScreenWindow
{
    /// <summary>Stacks the rows.</summary>
    public Node _loadedSection = null!;
    public Node _loadingSection = null!;
    public Label _loadingText = null!;
    public Template _slotPrefab = null!;
    public int _maxNumSlotsDisplayed = 5;

    /// <summary>The results to show; without any the screen waits for the state's.</summary>
    public TournamentUserScore[]? _data;

    protected override void BeforeShow()
    {
        // An empty array counts as data: it shows no rows and does not wait.
        if (_data != null)
            Initialize(_data);
        else
            StartRoutine(ServerWait.For(state => state._tournamentHistory, Initialize,
                () => _loadingText.Text = ServerWait.REQUEST_TIMEOUT_TEXT));
    }

    private void Initialize(TournamentUserScore[] results)
    {
        _loadingSection.Active = false;
        _loadedSection.Active = true;
        // Keeps the order given; with the limit at 5, eight results show the first five.
        foreach (var result in results.Take(_maxNumSlotsDisplayed))
            _slotPrefab.Spawn(_loadedSection).Get<TournamentHistorySlot>()!.SetData(result);
    }
}
