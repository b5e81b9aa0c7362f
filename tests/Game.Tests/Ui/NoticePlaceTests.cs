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
        var half = Machine._themeConfig!._SymbolSize / 2;
        var cells = Enumerable.Range(0, reels._NumReels)
            .SelectMany(reel => reels.GetSymbolPositions(reel, includeExtra: false)!)
            .Select(cell => cell.AsVector2()).ToList();

        MysteryGiftNotifManager.Show();
        WinNotification.ShowWinNotifAfterBigWin(1_000_000, "Halvenrun", NotifType.Epic);
        Game.Wait(2);
        List<Node> notices = [WinNotification.instance!._panel,
            World.Root.GetBelow<MysteryGiftNotification>()!._rootPanel];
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
            Assert.DoesNotContain(cells, cell => place.Max.X > cell.X - half.X && place.Min.X < cell.X + half.X
                && place.Max.Y > cell.Y - half.Y && place.Min.Y < cell.Y + half.Y);
        }
    }
}
