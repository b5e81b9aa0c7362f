using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Says on a machine's counter which bet it takes, or that the present one plays for the jackpot.</summary>
public sealed class JackpotCondition : Component
{
    /// <summary>Seen while the bet is too small.</summary>
    public Node[] _unmet = [];

    /// <summary>Seen while the bet is large enough.</summary>
    public Node _met = null!;

    protected override void OnEnabled()
    {
        SlotMachine.instance?.OnBetChange += Answer;
        Answer();
    }

    protected override void OnDisabled() => SlotMachine.instance?.OnBetChange -= Answer;

    private void Answer()
    {
        if (TournamentDataManager.instance is not { } tournaments)
            return;
        Get<JackpotCounter>()!.SetText(tournaments.GetProggressiveDescription());
        var wasMet = _met.Active;
        var isMet = tournaments.CanWinProgressive();
        _met.Active = isMet;
        foreach (var node in _unmet)
            node.Active = !isMet;
        if (isMet && !wasMet)
            _met.PunchScale(new Vector3(0.2f), 0.3f);
    }
}
