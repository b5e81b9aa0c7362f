namespace Quillmarsh.Game.Tests;

public class RandomTests
{
    [Fact]
    public void The_generator_is_the_known_one()
    {
        // The published Mersenne Twister gives these for its usual seed: the first three numbers and the 10,000th.
        var random = new MersenneTwister(5489);
        Assert.Equal([3499211612u, 581869302u, 3890346734u], [random.NextBits(), random.NextBits(), random.NextBits()]);
        for (int i = 4; i < 10000; i++)
            random.NextBits();
        Assert.Equal(4123659995u, random.NextBits());
    }

    [Fact]
    public void Ranges_are_even_and_leave_out_their_end()
    {
        var random = new MersenneTwister(1);
        var seen = new int[6];
        for (int i = 0; i < 60000; i++)
            seen[random.Range(-3, 3) + 3]++;
        Assert.All(seen, count => Assert.InRange(count, 9600, 10400));
        Assert.Equal(7, random.Range(7, 7));
        Assert.InRange(random.Range(int.MinValue, int.MaxValue), int.MinValue, int.MaxValue - 1);
        Assert.InRange(random.Range(2f, 3f), 2f, 2.9999998f);
    }

    [Fact]
    public void A_bag_gives_each_entry_by_its_weight_and_follows_a_new_generator()
    {
        var random = new MersenneTwister(1);
        var bag = new ShuffleBag<string>(() => random);
        bag.Add("often", 2);
        bag.Add("seldom");
        for (int round = 0; round < 20; round++)
            Assert.Equal(["often", "often", "seldom"], new[] { bag.Next(), bag.Next(), bag.Next() }.Order());
        // The bag asks for its generator each time, and so meets the null.
        random = null!;
        Assert.Throws<NullReferenceException>(() => bag.Next());
    }
}
