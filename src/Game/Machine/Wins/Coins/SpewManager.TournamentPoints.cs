using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class SpewManager
{
    private const int _FEWEST_SYMBOLS = 5;

    private int _tournamentPointsFlying;

    /// <summary>Some symbols have not landed yet.</summary>
    public bool TournamentPointsFlying() => _tournamentPointsFlying > 0;

    /// <summary>
    /// Sends tournament symbols; the first to land brings all points.
    /// <paramref name="amount"/> from 0 to 1 says how many fly. Without a callback and a balance, the tournament's
    /// panel counts them.
    /// </summary>
    public void SpewTournamentPoints(double points, float amount, Node? start, Node? end, Action<double>? onHitCb,
        CreditBalance? creditBalance, float delay = 0, bool oppositeCurve = false, string preText = "")
    {
        var symbols = Math.Max(_FEWEST_SYMBOLS, (int)MathF.Round(Math.Clamp(amount, 0, 1) * _coins));
        // The round may be over before they land, and a balance counts coins from then on.
        var round = SlotMachineModel.Current?._currentSpinResultSummary?._tournamentKey ?? "";
        if (creditBalance != null)
            onHitCb += landed =>
            {
                if (TournamentDataManager.instance?.IsTournamentKeyStillValid(round) == true)
                    creditBalance.OrNull()?.AddCredits(landed, immediately: true, preText: preText);
            };
        else
            onHitCb ??= landed => TournamentDataManager.instance?.AddPointsToView(landed, round);
        StartRoutine(LaunchSymbols(points, symbols, start, end, onHitCb, delay, oppositeCurve));
    }

    private IEnumerator LaunchSymbols(double points, int symbols, Node? start, Node? end, Action<double>? hit,
        float delay, bool oppositeCurve)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        while (_tournamentSymbolQueue.Count == 0)
            yield return null;
        var panel = TournamentGameUiPanel.instance.OrNull();
        end = end.OrNull() ?? panel?.GetPointsHitTransform();
        if (!start.Exists() || !end.Exists())
        {
            // A player who has left the machine meanwhile has no panel to see them land on; the points count anyway.
            if (UiManager.instance.OrNull()?.InSlotMachine != false)
                Logger.LogError("NULL START OR END POSITION IN SPEWTOURNAMENTPOINTSCOR");
            yield break;
        }
        if (panel != null && GameSettings.instance?._isVendrick == true)
            hit += _ => Play(AudioPlayer.instance?._globalAudio?._diamondAccent, started: null);
        for (var i = 0; i < symbols && start.Exists() && end.Exists(); i++)
        {
            if (_tournamentSymbolQueue.Count == 0)
                continue;
            _tournamentPointsFlying++;
            StartRoutine(MoveCoin(new Flight
            {
                Type = TreasureCoin.Type.Tournament,
                From = start.Position,
                To = end.Position,
                End = end,
                Speed = 0.3f,
                MinUp = 70,
                MaxUp = 250,
                BendsOppositely = oppositeCurve,
                Credits = points,
                Credited = hit,
                Landed = () => _tournamentPointsFlying--,
            }));
            points = 0;
            yield return Wait.Seconds(0.2f / symbols);
        }
    }
}
