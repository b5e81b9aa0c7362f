namespace Quillmarsh.Game.Tests;

public sealed class WhalewickFeatures : MachineFeatures
{
    protected override MachineFeature[] Own =>
    [
        // Here a whale that fills its reel wins the free spins.
        new("whole-whale", game => game.Force(ForcedWinType.Scatter), game => game.Machine._isHandlingEndOfSpin)
        { PictureDelay = 0.2 },
        MachineFeature.FreeSpinsStart,
        MachineFeature.FreeSpins,
        new("lighthouse", RaiseLighthouse,
            game => game.Machine._isHandlingEndOfSpin && game.Machine._totalFreeSpins == 2)
        { PictureDelay = 1.4 },
    ];

    /// <summary>The next spin wins free spins, the second of which locks a reel as a wild lighthouse.</summary>
    public static void RaiseLighthouse(PlayedGame game)
    {
        game.Force(ForcedWinType.Scatter);
        var model = game.Machine._model!;
        var noChange = model.GetCustomMechanics<CustomStickyWildsFreeSpins>()!._weightsMap[0];
        var usual = noChange.weight;
        noChange.weight = 0;
        model.OnEndOfSpin += Restore;

        void Restore()
        {
            if (!model._symbolCollectionManagerModel.HasLockedReels())
                return;
            noChange.weight = usual;
            model.OnEndOfSpin -= Restore;
        }
    }
}
