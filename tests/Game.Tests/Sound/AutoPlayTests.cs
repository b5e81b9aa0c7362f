/*
 * Checks that a sound attached to a node starts by itself, once, after its delay and at its
 * volume. The fields are set after Add, so they must not be read before the first Step.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class AutoPlayTests : SoundTest
{
    [Fact]
    public void A_sound_that_comes_with_its_object_plays_once_after_its_delay()
    {
        var auto = new Node("bell").Add<AudioAutoPlay>();
        auto._sound = Sound("bell");
        auto._delay = 0.5f;
        auto._volume = 0.4f;
        Step(0.4);
        Assert.Empty(Playing);
        Step(0.4);
        Assert.Equal(0.4f, Assert.Single(Playing).Volume);
        Step(2);
        Assert.Empty(Playing);
    }
}
