namespace Quillmarsh.Game;

/// <summary>Gives so many plays of the bonus game for so many bonus symbols.</summary>
public sealed class CustomBonusGamePlays : CustomMechanics
{
    /// <summary>A number of symbols that is not listed keeps the usual plays.</summary>
    public ScatterPlaysPair[] _playsMap = [];

    public sealed class ScatterPlaysPair
    {
        public int scatters;
        public int plays;
    }

    protected override void Init() => _model.OnPostProcessSpinResults += SetPlays;

    public override void Unload() => _model.OnPostProcessSpinResults -= SetPlays;

    private void SetPlays(List<PaylineResult> results, SpinResultSummary summary, SymbolSpriteData[][] board)
    {
        int count = summary._minigamePaylines.Count > 0 ? summary._minigamePaylines[0]._count : 0;
        foreach (var pair in _playsMap)
            if (pair.scatters == count)
            {
                summary._minigamePlays = pair.plays;
                return;
            }
    }
}
