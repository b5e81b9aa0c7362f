/*
 * Plays 300 spins on a new machine for each run and compares results and boards, so that equal
 * seeds must agree throughout and another seed must differ.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class SpinTests
{
    /// <summary>
    /// Theme lookup comes later, so types and content are set up here.
    /// </summary>
    public SpinTests()
    {
        ComponentTypes.Register(typeof(SlotMachineModel).Assembly);
        GameContent.Mount();
    }

    [Fact]
    public void One_seed_gives_the_same_spins()
    {
        List<string> Play(int seed)
        {
            var machine = new LoneMachine(LoneMachine.FindTheme("ostrelay")!, withMechanics: true, seed);
            var spins = new List<string>();
            for (int i = 0; i < 300; i++)
                spins.Add($"{machine.Spin()} {machine.Model.FinalBoardToString()}");
            return spins;
        }
        var first = Play(5);
        Assert.Equal(first, Play(5));
        Assert.NotEqual(first, Play(6));
    }
}
