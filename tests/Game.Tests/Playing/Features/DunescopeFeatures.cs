using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class DunescopeFeatures : MachineFeatures
{
    protected override MachineFeature[] Own =>
    [
        new("multiplier",
            game => game.Force(spin => IsMultipliedBars(game, spin)),
            game => game.Machine._isHandlingEndOfSpin)
        { PictureDelay = 0.6 },
        // Two of the three are lit.
        new("domes",
            game => game.Force(ForcedWinType.Bonus),
            game => game.Machine._tripleJackpotEffect?._animationCounter == 2)
        { PictureDelay = 1.2 },
        MachineFeature.BonusGame with { Name = "pick" },
        new("sandstorm",
            game => game.Force(ForcedWinType.Bonus),
            _ => World.Root.GetAllBelow<PickBox>().Exists(box => box._end.Active))
        { PictureDelay = 2.6 },
    ];

    /// <summary>Holds for a spin whose one win is of mixed bars with the comet between them.</summary>
    public static bool IsMultipliedBars(PlayedGame game, SpinResultSummary spin)
    {
        var wins = game.Machine._model!._spinResolver._winningSpinResults;
        return spin._minigamePlays == 0 && wins.Count == 1 && wins[0]._multiplier == 5 && wins[0]._isGroupMatch;
    }
}
