/*
 * Checks that the free spins look of a symbol stays off while the winning spin turns and is on
 * once free spins run, so that it cannot give the result away early.
 */
namespace Quillmarsh.Game.Tests;

public sealed class FreeSpinsSkinTests : PlayedTest
{
    [Fact]
    public void No_symbol_tells_of_free_spins_before_the_reels_do()
    {
        Game.StartAsRegular();
        Game.Enter("curiobarge");
        Game.Force(ForcedWinType.Scatter);
        Game.PressSpin();
        var seen = 0;
        while (Machine._isSpinning)
        {
            Game.Wait(0.1);
            var skins = Machine._reelsHolder!.GetAllBelow<SymbolAnimationFreeSpinsSkin>().ToList();
            seen += skins.Count;
            // The spin may end during the wait, and from then on an active skin is allowed.
            Assert.All(skins, skin => Assert.False(Machine._isSpinning && skin._active));
        }
        // Assert.All passes on an empty list, so this makes sure that skins were there to check.
        Assert.True(seen > 0);

        Game.TapUntil(() => Machine._totalFreeSpins >= 2 && Machine._isSpinning, 60);
        Game.Wait(0.5);
        Assert.All(Machine._reelsHolder!.GetAllBelow<SymbolAnimationFreeSpinsSkin>(),
            skin => Assert.True(skin._active));
        Game.AssertNoErrors();
    }
}
