using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class ScrollingNumberTests : GameTest
{
    private readonly ScrollingNumber _number;

    public ScrollingNumberTests() =>
        _number = Assets.Load<Template>("demo/rolling-digits")!.Spawn().GetBelow<ScrollingNumber>()!;

    [Fact]
    public void The_demo_page_rolls_through_its_readings()
    {
        Step(15);
        var early = Shown();
        Step(45);
        // Soon it has rolled on from its first reading, 100, and later to at least a hundred times as much.
        Assert.InRange(early, 101, Shown() / 100);
        Assert.DoesNotContain(Log, line => line.Contains("Exception") || line.Contains("exceeded"));
    }

    [Fact]
    public void An_early_reading_waits_then_sets_the_pace_and_a_lower_one_is_jumped_to()
    {
        _number._testNumber = false;
        _number.ProcessNewNumber(12345);
        // The next reading is taken up ten seconds after the first, and reached over ten more.
        Step(5);
        _number.ProcessNewNumber(12445);
        Step(4.5);
        Assert.Equal(12345, Shown());
        Step(5.5);
        Assert.InRange(_number.GetCurrentNumber(), 12385, 12405);

        _number.ProcessNewNumber(77);
        Step(5.5);
        Assert.Equal(77, Shown());
    }

    [Fact]
    public void A_number_that_stalls_or_is_locked_comes_to_rest()
    {
        _number._testNumber = false;
        _number.ProcessNewNumber(1000);
        _number.ProcessNewNumber(2000);
        Step(150);
        Assert.Equal(2000, Shown());

        _number.Lock(5);
        _number.ProcessNewNumber(3000);
        Step(30);
        Assert.Equal(5, Shown());
    }

    // Reads the wheels as a player would: the digit of each that is nearest to the window's middle.
    private double Shown()
    {
        var middle = _number.Node.Position.Y;
        var digits = _number.Node.Children.ToArray().Where(place => place.Name == "place" && place.Active).Reverse()
            .Select(place => place.Child(0).GetAllBelow<Label>().MinBy(DistanceFromMiddle)!.Text);
        return double.Parse(string.Concat(digits));

        float DistanceFromMiddle(Label digit) => Math.Abs(digit.Node.Position.Y - middle);
    }
}
