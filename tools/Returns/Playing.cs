using Quillmarsh.Game;

namespace Quillmarsh.Returns;

/// <summary>Plays a theme with all its features and prints what it gave.</summary>
internal static class Playing
{
    private const int LongestSeries = 100_000;

    public static int Run(SlotMachineThemeConfig theme, Options options)
    {
        var machine = new LoneMachine(theme, withMechanics: true, options.Seed);
        if (machine.Model._symbolCollectionManagerModel.GetReelsConfig() == null)
        {
            Console.Error.WriteLine("Without reel strips there is nothing to play.");
            return 1;
        }
        var sums = new Statistics();
        for (int i = 0; i < options.Spins; i++)
        {
            double won = machine.Spin();
            sums.AddBoard(machine.Model, won);
            double total = won;
            if (machine.HasFreeSpins)
                sums.Series++;
            for (int free = 0; machine.HasFreeSpins; free++)
            {
                if (free == LongestSeries)
                {
                    Console.Error.WriteLine("The free spins never end: they win further ones faster than they are used up.");
                    return 1;
                }
                won = machine.Spin();
                sums.AddBoard(machine.Model, won);
                total += won;
            }
            sums.AddPaidSpin(total);
        }
        sums.Print();
        return 0;
    }
}
