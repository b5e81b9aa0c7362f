/*
 * Checks in a played game where the notices appear: clear of the reels on each machine, and clear
 * of the player's own ranking row in a tournament. Both tests first bring the game to the screen
 * in question, then raise the notices, let time pass and compare places in world units. The
 * notices are reached through static instances or below the world root, so they are raised before
 * they are looked up.
 */
using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public sealed class NoticePlaceTests : PlayedTest
{
    [Theory]
    [MemberData(nameof(MachineFeatures.Machines), MemberType = typeof(MachineFeatures))]
    public void Nothing_that_is_told_while_the_reels_turn_covers_them(string machine)
    {
        Game.HasBonuses = true;
        Game.Start();
        Game.Enter(machine);
        var reels = ReelManagerView.instance!;
        // The cells are kept as centres, so the overlap test reaches half a symbol out from each.
        var half = Machine._themeConfig!._SymbolSize / 2;
        var cells = Enumerable.Range(0, reels._NumReels)
            .SelectMany(reel => reels.GetSymbolPositions(reel, includeExtra: false)!)
            .Select(cell => cell.AsVector2()).ToList();

        MysteryGiftNotifManager.Show();
        WinNotification.ShowWinNotifAfterBigWin(1_000_000, "Halvenrun", NotifType.Epic);
        Game.Wait(2);
        List<Node> notices = [WinNotification.instance!._panel,
            World.Root.GetBelow<MysteryGiftNotification>()!._rootPanel];
        // The notes of this meter join the list only when it has an instance; otherwise the other
        // notices are tested alone.
        if (WinnerBonusView.instance is { } meter)
            foreach (var note in (Node[])[meter._infoBox, meter._goalMetBox, meter._encourageSlider!])
            {
                meter.PopInfoBox(note, force: true);
                notices.Add(note);
            }
        var newLevel = Assets.Load<Template>("level-up-slider")!.Spawn().Get<LevelUpSlider>()!;
        newLevel.StartAnimation();
        notices.Add(newLevel._sheet);
        Game.Wait(0.5);

        foreach (var notice in notices)
        {
            var place = notice.Get<Picture>()!.WorldBounds;
            // Rectangles overlap only if they do so on both axes. With a cell at X 100 and a half
            // of 50, a notice that begins at 150 merely touches it and passes, as the comparisons
            // are strict.
            Assert.DoesNotContain(cells, cell => place.Max.X > cell.X - half.X && place.Min.X < cell.X + half.X
                && place.Max.Y > cell.Y - half.Y && place.Min.Y < cell.Y + half.Y);
        }
    }

    [Theory]
    [InlineData("no", 1)]
    [InlineData("yes", 3)]
    public void In_a_tournament_no_notice_hides_the_players_row(string hasRivals, int placeInList)
    {
        Game.HasBonuses = true;
        // The columns are explained in tournaments.txt.
        Game.AnnounceTournaments($"halvenrun, 30, 1x, 500x, 500, 1, 0, 0, 0, no, Regatta, 30, 0, {hasRivals}");
        Game.SkipTime(TimeSpan.FromMinutes(5));
        Game.StartAsRegular();
        Game.EnterTournament("halvenrun");
        // Against rivals this leads to the middle of their ranking.
        Game.Force(ForcedWinType.BigWin);
        Game.PlaySpin();
        Game.Wait(8);

        MysteryGiftNotifManager.Show();
        WinNotification.ShowWinNotifAfterBigWin(1_000_000, "Halvenrun", NotifType.Epic);
        Game.Wait(2);

        var rows = TournamentGameUiPanel.instance!._rankingSection;
        var own = rows.PlayerRow!.Node.Position.Y;
        // Counts the rows level with the player's or higher, his own included: 1 puts him at the
        // top, 3 has two rows above him.
        Assert.Equal(placeInList, rows.Node.GetAllBelow<TournamentSlotUi>().Count(row => row.Node.Position.Y >= own));
        Node[] notices =
            [WinNotification.instance!._panel, World.Root.GetBelow<MysteryGiftNotification>()!._rootPanel];
        // The centres must lie half of both heights apart, less one unit of tolerance: heights of
        // 60 and 40 need 49.
        Assert.All(notices, notice => Assert.True(
            Math.Abs(notice.Position.Y - own) >= (notice.Box!.Height + rows.PlayerRow.Node.Box!.Height) / 2 - 1));
    }
}
