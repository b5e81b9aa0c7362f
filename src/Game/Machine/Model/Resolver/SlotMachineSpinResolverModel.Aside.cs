/*
 * Lets the resolver work out another board in the middle of a resolution. SetAside hands the
 * running state to the caller and installs fresh records, and TakeBack restores that state. Nested
 * calls must be undone innermost first.
 */
namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinResolverModel
{
    /// <summary>Puts the resolution that runs out of reach, so that another one can't touch it.</summary>
    internal WorkingRecords SetAside()
    {
        var outer = new WorkingRecords(_winningSpinResults, _rawSpinResults, _scatterSpinResults, _processPaylineData,
            _globalMatches, _matcher, _isProcessingResults);
        // A new matcher starts stale and learns the rules itself, while the outer one keeps the
        // rows it has found.
        _matcher = new PaylineMatcher();
        MakeWorkingRecords();
        return outer;
    }

    internal void TakeBack(WorkingRecords outer) =>
        (_winningSpinResults, _rawSpinResults, _scatterSpinResults, _processPaylineData, _globalMatches, _matcher, _isProcessingResults) = outer;

    private void MakeWorkingRecords()
    {
        _winningSpinResults = [];
        _rawSpinResults = new();
        _scatterSpinResults = [];
        _processPaylineData = new()
        {
            _symbols = new SymbolValue[_symbolsPerPayline],
            _originalSymbols = new SymbolValue[_symbolsPerPayline],
        };
        _globalMatches = NewMatches();
    }

    /// <summary>
    /// Wins and Scatters share a type, so swapping them here or in TakeBack would still compile.
    /// </summary>
    internal sealed record WorkingRecords(List<PaylineResult> Wins, RawSpinResults Raw, List<PaylineResult> Scatters,
        ProcessPaylineData Record, List<SymbolPosition>[] Matches, PaylineMatcher Matcher, bool IsProcessing);
}
