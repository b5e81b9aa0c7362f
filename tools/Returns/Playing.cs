/*
 * Simulates a theme spin by spin and prints its return. Run finds out which of the player's
 * choices are wanted and calls Play for each, and Play seeds the luck, builds a fresh machine and
 * plays each paid spin together with the free spins that follow. Every board goes to Statistics,
 * and each finished paid spin goes to Statistics and PrizeReturns, which print at the end. When
 * the server's reel stops are in use, DrawStops hooks into the model to supply them before the
 * first spin and after later ones.
 */
using Quillmarsh.Game;
using Quillmarsh.Server;

namespace Quillmarsh.Returns;

/// <summary>Plays a theme with all its features and prints what it gave.</summary>
internal static class Playing
{
    private const int LongestSeries = 100_000;

    public static int Run(SlotMachineThemeConfig theme, Options options)
    {
        // This machine only tells the choices; Play builds its own.
        var choices = new LoneMachine(theme, withMechanics: true, options.Seed).Choices;
        // A theme without choices accepts only 0 here, so "--choice 1" fails for it.
        if (options.Choice > choices.Length)
        {
            Console.Error.WriteLine($"The theme has {choices.Length} choices.");
            return 1;
        }
        if (choices.Length == 0)
            return Play(theme, options, choice: 0);
        var status = 0;
        for (var choice = 0; choice < choices.Length; choice++)
        {
            var isWanted = options.Choice == 0 || options.Choice == choice + 1;
            if (!isWanted)
                continue;
            Console.WriteLine($"choice {choice + 1}: {choices[choice]}");
            // Keeps a failure of one choice in the exit status while the others are still played.
            status |= Play(theme, options, choice);
        }
        return status;
    }

    private static int Play(SlotMachineThemeConfig theme, Options options, int choice)
    {
        // Seeded anew for each choice, so that one choice's results don't depend on whether others
        // were played before it.
        Engine.Dice.Seed(options.Seed);
        Edition.Chosen = options.Edition;
        var server = new GameServerOptions { DataFile = "", Edition = options.Edition.FolderName() };
        // Before the machine's rules load, since one may switch it off again.
        var settings = Engine.Assets.Load<GameSettingsAsset>(Edition.SettingsName)!;
        PredefinedReelIndexController._enableIndexes = settings._useServerSpins;
        var machine = new LoneMachine(theme, withMechanics: true, options.Seed) { Choice = choice };
        // Asks the flag again and not the setting, because building the machine may have cleared
        // it.
        if (PredefinedReelIndexController._enableIndexes)
            DrawStops(machine.Model, server, new Random(options.Seed));
        if (machine.Model._symbolCollectionManagerModel.GetReelsConfig() == null)
        {
            Console.Error.WriteLine("Without reel strips there is nothing to play.");
            return 1;
        }
        var sums = new Statistics();
        var prizes = new PrizeReturns();
        for (int i = 0; i < options.Spins; i++)
        {
            double won = machine.Spin();
            sums.AddBoard(machine, won);
            // Splits the win for PrizeReturns. If 1.5 bets include 0.5 from the bonus game and
            // free spins add 3, total ends at 4.5, plain is 1 and the features' share is 3.5.
            double total = won, plain = won - machine.BonusGameWin;
            if (machine.HasFreeSpins)
                sums.Series++;
            int free = 0;
            while (machine.HasFreeSpins)
            {
                // Free spins can win more of themselves, so this loop has no natural bound. Giving
                // up here skips the printing, as the sums would be cut short.
                if (free == LongestSeries)
                {
                    Console.Error.WriteLine(
                        "The free spins never end: they win further ones faster than they are used up.");
                    return 1;
                }
                won = machine.Spin();
                sums.AddBoard(machine, won);
                total += won;
                free++;
            }
            sums.AddPaidSpin(total);
            prizes.Add(plain, total - plain, free);
        }
        sums.Print();
        prizes.Print(server, options.Theme);
        return 0;
    }

    private static void DrawStops(SlotMachineModel model, GameServerOptions server, Random random)
    {
        Console.WriteLine("with reel stops from the server");
        PredefinedReelIndexController.OnSlotMachineLoad(model._themeConfig!);
        Refill();
        // Handlers run in the order they were added: the controller deals with the finished spin
        // first, and only then does Refill ask whether new stops are needed.
        model.OnEndOfSpin += PredefinedReelIndexController.OnEndOfSpin;
        model.OnEndOfSpin += Refill;

        void Refill()
        {
            if (!PredefinedReelIndexController.NeedsPredefinedReelIndexes())
                return;
            var stops = ReelDraws.For(server.ContentFolder, model._themeConfig!._id, random.Next);
            PredefinedReelIndexController.GotPredefinedReelIndexes([stops]);
        }
    }
}
