using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Lays a few stars on the played board that give experience, or in some tournaments gems that give points.
/// </summary>
public sealed class CustomOverlaySymbols : CustomMechanics
{
    private const int MostSymbols = 4, MostTries = 1000;
    private const double BetsPerStar = 0.2;

    /// <summary>Other rules may keep a cell free, by reel and row.</summary>
    public Func<int, int, bool>? ShouldPlaceOverlaySymbols;

    /// <summary>How often none, one, two, three and four are laid. Further entries don't count.</summary>
    public int[] weights = [400, 310, 215, 50, 15, 10];

    /// <summary>
    /// Above 0 a star is worth this share of the spin's experience, not a fifth of the bet: for levels that don't grow
    /// with the coins.
    /// </summary>
    public double _shareOfSpinExperience;

    private enum OverlayReplacementType
    {
        None,
        Special,
        Payline,
    }

    /// <summary>The tournament, while it has gems on the reels.</summary>
    private TournamentDataManager? Gems
    {
        get
        {
            if (!_model.CountsInTournament || _model._tdm is not TournamentDataManager tournament)
                return null;
            return tournament.ShouldGiveTournamentGemsOnReels() ? tournament : null;
        }
    }

    protected override void Init() => _model.OnPostProcessSpinResults += Lay;

    public override void Unload() => _model.OnPostProcessSpinResults -= Lay;

    // Boards that are only tried out or looked at must neither pay nor replace what the reels are about to show.
    private void Lay(List<PaylineResult> results, SpinResultSummary summary, SymbolSpriteData[][] board)
    {
        if (_model._evaluation != BoardEvaluation.Played)
            return;
        _model.LogAction("--------------------------------");
        _model.LogAction("CustomOverlaySymbols.ModelOnSpinReels is called");
        var isOn = Gems != null || GameSettings.instance.OrNull()?._useCustomOverlayExpStars == true;
        var count = PlaceOverlaySymbols(board, results, countOverride: isOn ? -1 : 0);
        HandleOverlaySymbols(count, summary);
    }

    /// <summary>
    /// Lays so many symbols, or below 0 a drawn number, hands them to the reels and tells their number.
    /// </summary>
    public int PlaceOverlaySymbols(SymbolSpriteData[][] board, List<PaylineResult> results, int countOverride)
    {
        // Drawn even for a given number, so that the luck of what follows is the same.
        var drawn = Math.Max(0, _model.SecureRnd.DrawIndex([.. weights.Take(MostSymbols + 1)], weight => weight));
        var count = countOverride >= 0 ? countOverride : drawn;
        _model.LogAction("PlaceOverlaySymbols is called");
        _model.LogActionFormat("Generating {0} exp stars.", count);
        var overlays = Array.ConvertAll(board, reel => new SymbolValue[reel.Length]);
        foreach (var reel in overlays)
            Array.Fill(reel, SymbolValue.None);
        if (count > 0)
            Scatter(count, overlays, CellStates(board, results));
        if (_model.IsShown)
        {
            for (var reel = 0; reel < overlays.Length; reel++)
                ReelManagerView.instance?.SetOverlaySymbols(reel, overlays[reel]);
        }
        return count;
    }

    private static OverlayReplacementType[][] CellStates(SymbolSpriteData[][] board, List<PaylineResult> results)
    {
        var states = Array.ConvertAll(board, reel => Array.ConvertAll(reel, cell =>
            IsSpecial(cell) ? OverlayReplacementType.Special : OverlayReplacementType.None));
        foreach (var win in results)
            foreach (var (reel, row) in win._reelPositions.Zip(win._symbolPositions))
                if (states[reel][row] == OverlayReplacementType.None)
                    states[reel][row] = OverlayReplacementType.Payline;
        return states;
    }

    private static bool IsSpecial(SymbolSpriteData cell) =>
        Symbol.IsSpecialSymbol(cell._symbolValue, checkSubstitutions: false)
        || cell._symbolValue == SymbolValue.None
        || cell._tallSymbolPosition != -1;

    // The last reel and the last row never get one, so only the other cells count as room.
    private void Scatter(int count, SymbolValue[][] overlays, OverlayReplacementType[][] states)
    {
        var room = states[..^1].Sum(reel => reel[..^1].Count(state => state == OverlayReplacementType.None));
        var isCrowded = count > room;
        var value = Gems != null ? SymbolValue.Tournament_Symbol : SymbolValue.Xp_Star;
        var laid = 0;
        var tries = 0;
        while (laid < count)
        {
            tries++;
            var reel = _model.SecureRnd.Range(0, states.Length - 1);
            var row = _model.SecureRnd.Range(0, states[reel].Length - 1);
            var isFree = isCrowded
                ? states[reel][row] != OverlayReplacementType.Special
                : states[reel][row] == OverlayReplacementType.None;
            // After so many tries any cell will do.
            if (tries == MostTries)
                Logger.Log("Error when determining random placement of exp stars. Breaking to avoid infinite loop.");
            else if (!isFree || overlays[reel][row] != SymbolValue.None
                || ShouldPlaceOverlaySymbols?.Invoke(reel, row) == false)
                continue;
            overlays[reel][row] = value;
            laid++;
            tries = 0;
        }
    }

    private void HandleOverlaySymbols(int count, SpinResultSummary summary)
    {
        if (count == 0)
            _model._lastBetAmountStarsXp = 0;
        else if (Gems is { } tournament)
            _model._lastBetAmountStarsXp = GivePoints(tournament.GetReelTournamentPointAmount() * count, summary);
        else
            _model._lastBetAmountStarsXp = GiveExperience(count);
    }

    private double GivePoints(double points, SpinResultSummary summary)
    {
        summary._tournamentPoints += points;
        _model.LogActionFormat(_model._IsFreeSpinningOrWonFreeSpins
            ? "HandleOverlaySymbols: tournament points given to freespin credie balance: {0}"
            : "HandleOverlaySymbols: tournament points given: {0}", points);
        return points;
    }

    private double GiveExperience(int count)
    {
        var vipMultiplier = _model._brain?._vipManagerModel?.GetCurrentXpMultiplier() ?? 1;
        var xp = _shareOfSpinExperience > 0
            ? _model._lastBetAmountXp * _shareOfSpinExperience * count
            : _model._lastBetAmount * BetsPerStar * count * vipMultiplier;
        _model.LogActionFormat("HandleOverlaySymbols: xp {0} -> {1}", _model._xp?._expAmount,
            _model._xp?._expAmount + xp);
        _model._xp?.AddExperienceRaw(xp, addToView: false);
        return xp;
    }
}
