/*
 * Plays each kind of offer through each kind of trouble and checks that its goods arrive exactly
 * once. A case opens the offer's window, notes the player's holdings, presses the button while
 * something goes wrong, comes back a minute later and takes what is free. The holdings after less
 * those before must equal the prize, which shows loss and doubling alike, and the server's orders
 * table must show one charge at most. One PlayedGame carries the state through all steps, and its
 * server options make the server fail on demand. Press has to come last before the return, since
 * it leaves saving switched off.
 */
using Quillmarsh.Engine;
using Quillmarsh.Server;

namespace Quillmarsh.Game.Tests;

/// <summary>Whatever follows the press, the goods of an offer or the piggy bank are neither lost nor doubled.</summary>
public sealed class PaysOnceTests : IDisposable
{
    /// <summary>
    /// Goods is the exact gain expected, not a minimum. An offer of "none" means that Open brings
    /// the window up by other means. The button's text both finds the button and, by its dollar
    /// sign, tells whether the prize is sold.
    /// </summary>
    private static readonly Dictionary<string, Prize> PRIZES = new()
    {
        ["sale"] = new("offer-lantern-sale", "$19.99", new(Coins: 36_000_000, Points: 200, Keys: 1)),
        ["streak"] = new("offer-seven-days", "$2.99", new(Coins: 200_000, Points: 15, Streaks: 1)),
        ["piggy bank"] = new("none", "OPEN $0.99", new(Coins: 2_500_000, Points: 5, Breaks: 1)),
        ["gift"] = new("offer-marsh-gift", "TAKE IT", new(Coins: 50_000, Keys: 1)),
        ["buff"] = new("offer-golden-hour", "LIGHT THE LANTERN", new(Buffs: 1)),
        ["day of a streak"] = new("none", "COLLECT", new(Coins: 7_000, Points: 3, Keys: 2, Buffs: 1)),
    };

    private readonly PlayedGame _game = new();

    /// <summary>
    /// EndedAtOnce needs no case in Press, as no frame runs after the click. The two values after
    /// it let one and two frames run, while EndedUnsaved plays on for a second with saving off
    /// since before the click.
    /// </summary>
    public enum Trouble
    {
        PressedTwice,
        ClosedMidway,
        AnswerLost,
        AnswerLate,
        EndedAtOnce,
        EndedAFrameLater,
        EndedTwoFramesLater,
        EndedUnsaved,
    }

    /// <summary>
    /// Six kinds and eight troubles give 48 cases, and a new entry on either side is crossed with
    /// the whole other side.
    /// </summary>
    public static IEnumerable<object[]> Cases =>
        from kind in PRIZES.Keys
        from trouble in Enum.GetValues<Trouble>()
        select new object[] { kind, trouble };

    private Faults Faults => _game.ServerOptions.Faults;

    public void Dispose() => _game.Dispose();

    [Theory]
    [MemberData(nameof(Cases))]
    public void The_goods_arrive_once(string kind, Trouble trouble)
    {
        var prize = PRIZES[kind];
        var window = Open(kind, prize);
        // Counted after Open, so that whatever the start and the preparation gave the player is
        // not taken for part of the prize.
        var before = Holdings();
        var button = window.Node.GetAllBelow<SpriteButton>().Single(prize.IsOn);
        Press(button, window, prize, trouble);

        _game.ComeBackAfter(TimeSpan.FromMinutes(1));
        TakeWhatComes(prize);
        var charges = (long)_game.OnServer("SELECT count(*) FROM orders")!;
        // A game that ends before the shop has heard of it owes nothing.
        var wasNeverSold = prize.IsSold && charges == 0 && trouble == Trouble.EndedAtOnce;
        var wasSold = prize.IsSold && !wasNeverSold;
        Assert.Equal(wasSold ? 1 : 0, charges);
        // Records compare by value, so this covers all six amounts at once. A piggy bank handed
        // over twice would show 5,000,000 coins against the expected 2,500,000.
        Assert.Equal(wasNeverSold ? new() : prize.Goods, Holdings() - before);
        Assert.Empty(_game.Record.owedSkus);
        _game.AssertNoErrors();
    }

    private FullScreenWindow Open(string kind, Prize prize)
    {
        _game.StartWithOffers(prize.Offer);
        _game.Until(() => IAPManager.instance!._billingSupported);
        if (kind == "piggy bank")
        {
            _game.Record.piggyBankTotal = 2_500_000;
            UiManager.instance.ShowPiggyBankWindow(null);
        }
        else if (kind == "day of a streak")
        {
            // The streak began yesterday and was last claimed then, so today is its second day and
            // the prize at index 1 is due.
            var yesterday = _game.UtcNow.Date.AddDays(-1);
            _game.Record.consecPromoInfo =
            [
                new()
                {
                    startDate = yesterday,
                    lastClaimedDate = yesterday,
                    dailyPrizes =
                    [
                        new(),
                        new() { _coinAmount = 7_000, _vipPoints = 3, _keyAmount = 2, _actions = "Buff-Exp-10-60-all" },
                    ],
                },
            ];
            PromoManager.instance!.TryShowingLobbyPopUps();
        }
        // Open writes straight into the record, and this saves it. Otherwise a run that ends
        // unsaved would lose the filled bank or the streak itself, not just the outcome of the
        // press.
        DataPersister.instance.SaveData();
        return _game.Window<FullScreenWindow>();
    }

    private void Press(SpriteButton button, FullScreenWindow window, Prize prize, Trouble trouble)
    {
        // Only the request that settles this kind of prize is disturbed: the receipt check for
        // sold goods, the gifts path for free ones.
        Faults.Path = prize.IsSold ? PlayedGame.RECEIPT_CHECK : "/gifts";
        Faults.BrokenJson = trouble == Trouble.AnswerLost;
        // The server waits in real time, and the game's frames go on without its answer.
        Faults.Delay = trouble == Trouble.AnswerLate ? TimeSpan.FromMilliseconds(200) : default;
        DataPersister.instance._allowSaves = trouble != Trouble.EndedUnsaved;
        button.Click();
        switch (trouble)
        {
            case Trouble.PressedTwice:
                // Presses again in each frame for as long as the button is live, but for 90 frames
                // at most, so a button that stays live cannot hang the test.
                for (var frame = 0; frame < 90 && button.IsLive; frame++)
                {
                    button.Click();
                    _game.Wait();
                }
                break;
            case Trouble.ClosedMidway:
                window.HideImmediately();
                _game.Wait(2);
                break;
            case Trouble.AnswerLost or Trouble.AnswerLate:
                // The fault lasts for 20 seconds of play. The second after it is lifted leaves
                // time for a new attempt before the run ends.
                _game.Wait(20);
                Faults.BrokenJson = false;
                Faults.Delay = default;
                _game.Wait(1);
                break;
            case Trouble.EndedUnsaved:
                _game.Wait(1);
                break;
            case Trouble.EndedAFrameLater:
                _game.Wait();
                break;
            case Trouble.EndedTwoFramesLater:
                _game.Wait();
                _game.Wait();
                break;
        }
        // From here on the run ends as by a power cut.
        DataPersister.instance._allowSaves = false;
    }

    // Says yes to all that is free, and buys nothing.
    private void TakeWhatComes(Prize prize)
    {
        for (var second = 0; second < 10; second++)
        {
            _game.Wait(1);
            if (UiManager.instance._currentFullScreenWindow is DownloadingAndErrorDialog message)
                _game.Click(message._oneButtonText!.Node);
            else if (UiManager.instance._currentFullScreenWindow is FullScreenWindow window
                && window.CanHide(overrideAdvance: false))
            {
                // Pressing the button of a sold prize again would be a second, genuine purchase,
                // so its window is only hidden. For a free prize the button is pressed if the
                // window has it, and other windows are left alone.
                if (prize.IsSold)
                    window.Hide();
                else
                    window.Node.GetAllBelow<SpriteButton>().Find(prize.IsOn)?.Click();
            }
        }
        Assert.True(_game.IsInLobby);
    }

    private Goods Holdings()
    {
        var record = _game.Record;
        // A missing list counts as 0. Buffs and streaks are counted by their entries, so for the
        // day of a streak, whose entry Open has already made, the expected gain in streaks is 0.
        return new(record.numCoins, record.vipPoints, record.keyCount, record.passivePromoActions?.Length ?? 0,
            record.consecPromoInfo?.Length ?? 0, record.piggyBankBreaks);
    }

    private sealed record Prize(string Offer, string Button, Goods Goods)
    {
        public bool IsSold => Button.Contains('$');

        /// <summary>
        /// A button without a label gives null here, which equals no prize's text.
        /// </summary>
        public bool IsOn(SpriteButton button) => button.Node.GetBelow<Label>()?.Text == Button;
    }

    private sealed record Goods(double Coins = 0, double Points = 0, double Keys = 0, int Buffs = 0,
        int Streaks = 0, int Breaks = 0)
    {
        public static Goods operator -(Goods a, Goods b) =>
            new(a.Coins - b.Coins, a.Points - b.Points, a.Keys - b.Keys, a.Buffs - b.Buffs,
                a.Streaks - b.Streaks, a.Breaks - b.Breaks);
    }
}
