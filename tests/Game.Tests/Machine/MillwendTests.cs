/*
 * Plays forced spins on the millwend machine and checks what its cells show, which sounds are
 * heard and which reel sequence is chosen. A condition given to Force has to be set before the
 * spin is pressed, since it picks the result that is drawn.
 */
using static Quillmarsh.Game.SymbolValue;

namespace Quillmarsh.Game.Tests;

public class MillwendTests
{
    [Fact]
    public void Each_sheaf_sways_and_calls_a_bird_one_note_higher_and_the_next_machine_has_its_own_sounds_again()
    {
        using var game = new HeardGame();
        game.StartAsRegular();
        game.Enter("millwend");
        game.Force(spin => spin._freeSpins == 5);
        game.PressSpin();
        game.Until(() => game.Machine._inFreeSpinsStartScreen);
        game.Wait(0.2);

        var cells = ReelManagerView.instance!._reels.SelectMany(reel => reel._symbolsVisible);
        // A cell hides its own picture while its symbol's win plays in front of it, as that of each sheaf does.
        static bool IsSheaf(SymbolValue symbol) => symbol is Low1 or Low2 or Mid1;
        // Compares both ways: a sheaf must be hidden, and another symbol must not be.
        Assert.All(cells, cell => Assert.Equal(IsSheaf(cell._SymbolValue), !cell._symbolRoot!.Active));
        game.TapUntil(() => game.IsMachineAtRest);
        HashSet<string> sounds =
            ["millwend-sheaf-1", "millwend-sheaf-2", "millwend-sheaf-3", "millwend-suspense", "millwend-sluice"];
        // The first set is the one that must be contained, so further sounds may be heard as well.
        Assert.Superset(sounds, game.Heard);

        // Asks for Mid7 in the middle row of the first three reels.
        game.Force(_ => game.Machine._model!._symbolCollectionManagerModel._finalBoard[..3]
            .All(reel => reel[1]._symbolValue == Mid7));
        // Without this a sound from the free spins before could end the wait below.
        game.Heard.Clear();
        game.PressSpin();
        game.Until(() => game.Heard.Contains("millwend-miller"));
        game.TapUntil(() => game.IsMachineAtRest);

        game.GoBack();
        game.Enter("halvenrun");
        // The mill's roof and sign hung on the reels.
        Assert.Empty(game.Machine._reelsHolder!.GetAllBelow<Engine.Cutout>());
        Assert.DoesNotContain(ReelSpinManager.instance!._audio._sfxDict.Values.SelectMany(clips => clips ?? []),
            clip => clip._audioClip?.Name.StartsWith("millwend") == true);
        game.AssertNoErrors();
    }

    [Theory]
    [InlineData("stuck-paddle")]
    [InlineData("one-too-far")]
    public void The_last_wheel_teases_before_good_wins(string name)
    {
        using var game = new PlayedGame();
        game.StartAsRegular();
        game.Enter("millwend");
        // The sequence is chosen anew for a spin, so spins are repeated until the wanted name
        // comes up, and the limit turns endless bad luck into a failure.
        for (var spins = 0; ReelSpinManager.instance!._currentSequence?.Name != name; spins++)
        {
            Assert.True(spins < 300, "it is never chosen");
            // A win of 800 on a bet of 100 gives 8 and is accepted, while one of 1000 gives 10 and
            // is not.
            game.Force(spin => spin._freeSpins == 0
                && spin._totalPayout / game.Machine._model!._lastBetAmount is > 7 and < 10);
            game.PlaySpin();
        }
        BareReels.AssertShowsBoard(game.Machine._model!._symbolCollectionManagerModel, name);
        game.AssertNoErrors();
    }
}
