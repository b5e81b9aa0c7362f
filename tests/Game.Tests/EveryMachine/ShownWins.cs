using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>Reads what a player is shown of his wins, and compares it with what was booked.</summary>
internal sealed class ShownWins
{
    private readonly PlayedGame _game;
    private readonly HashSet<double> _booked = [];
    private readonly List<double> _scores = [0];
    private readonly HashSet<string> _wrong = [];

    public ShownWins(PlayedGame game)
    {
        _game = game;
        var model = game.Machine._model!;
        model.OnWon += (won, soFar) =>
        {
            _booked.Add(won);
            _booked.Add(soFar);
        };
        game.Machine.OnSpinStart += () =>
        {
            _booked.Add(model._freeSpinPayout);
            _scores.Add(Score);
            // Free spins may pay diamonds, which are points. Their total begins with the win that has brought them.
            _scores.Add(Score - model._freeSpinPayout);
        };
        _scores.Add(Score);
        BigWinText.instance!.OnStopScoreAnimation += () => Expect("the banner", BigWinText.instance._currentTextAmount);
    }

    private static TournamentDataManager State => TournamentDataManager.instance!;

    private static double Score => State.GetTournamentPointsModel();

    /// <summary>
    /// Watches a spin to its end, and fails unless all that was shown, and what stands there then, was booked.
    /// </summary>
    public void Watch()
    {
        _game.TapUntil(() =>
        {
            Look();
            return _game.IsMachineAtRest;
        });
        _game.Wait(5);
        Check();
    }

    private void Look()
    {
        foreach (var popup in World.Root.GetAllBelow<WinAmountPopup>())
            Expect("the plate", double.Parse(popup._text.Text.Trim('+')));
        if (State._displayedPoints > Score + 1)
            _wrong.Add($"the panel shows {State._displayedPoints:N0} of {Score:N0} points");
    }

    private void Check()
    {
        if (Math.Abs(State._displayedPoints - Score) > 1)
            _wrong.Add($"the panel is left with {State._displayedPoints:N0} of {Score:N0} points");
        var coins = _game.Record.numCoins;
        var shown = CreditBalance.instanceTotalCredits!._displayedCredits;
        if (Math.Abs(coins - shown) > 0.5)
            _wrong.Add($"the balance is left with {shown:N0} of {coins:N0} coins");
        Assert.True(_wrong.Count == 0, string.Join('\n', _wrong));
    }

    // A number of diamonds is what the score has gained since one of the noted moments.
    private void Expect(string where, double number)
    {
        var isBooked = _booked.Any(booked => Math.Abs(booked - number) < 1)
            || _scores.Exists(score => Math.Abs(Score - score - number) <= 1);
        if (!isBooked)
            _wrong.Add($"{where} shows {number:N0}; booked are "
                + string.Join(", ", _booked.Select(booked => $"{booked:N0}")));
    }
}
