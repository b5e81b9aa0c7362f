namespace Quillmarsh.Game;

/// <summary>All that one run through the orchard brings; nothing that the player does changes it.</summary>
/// <param name="Boxes">What each nest box pays at the end.</param>
/// <param name="Rounds">What each basket holds, round by round.</param>
public sealed record WindfallPrizes(double[] Boxes, double[][] Rounds) : IBonusGameResult
{
    public double Total => Boxes.Sum() + Rounds.Sum(baskets => baskets.Sum());

    /// <summary>Draws the baskets for the animals that the machine's boxes hold.</summary>
    public static WindfallPrizes Draw(SlotMachineModel model)
    {
        if (model.GetCustomMechanics<CustomVeskoSpins>() is not { } animals)
            return new([], []);
        var random = model.SecureRnd;
        var sum = animals.GetAnimalBonus();
        var rounds = Array.ConvertAll(animals._tuning._bonusRounds, round =>
        {
            var baskets = new double[random.Range(round._minBaskets, round._maxBaskets + 1)];
            for (var i = 0; i < baskets.Length; i++)
                baskets[i] = Math.Round(sum * round._shares[random.Range(0, round._shares.Length)]);
            return baskets;
        });
        return new([.. animals.CapturedAnimals], rounds);
    }
}
