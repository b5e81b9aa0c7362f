/*
 * Pins down how an override is laid over a base value, for single fields and then for holders
 * whose fields are merged in pairs.
 */
namespace Quillmarsh.Game.Tests;

public class OverrideFieldTests
{
    private class Holder
    {
        public OverrideField<int> _size = new(5);
        public OverrideField<string> _name = new();
    }

    [Fact]
    public void Only_an_override_in_use_wins()
    {
        // Setting _value in the initializer leaves the field out of use, unlike the constructor
        // that takes a value, so this 9 loses to a 5.
        var idle = new OverrideField<int> { _value = 9 };
        Assert.Equal("5 : inUse = True", new OverrideField<int>(5).Merge(idle).ToString());
        Assert.Equal("7 : inUse = True", idle.Merge(new OverrideField<int>(7)).ToString());
        // A field of another type overrides nothing.
        Assert.Equal("9 : inUse = True", idle.Merge(new OverrideField<string>("7")).ToString());
        Assert.Equal("9 : inUse = True", idle.Merge(null).ToString());
    }

    [Fact]
    public void A_holder_is_laid_over_another_field_by_field()
    {
        var target = new Holder();
        Assert.True(OverrideFieldUtils.Merge(new Holder { _name = "marsh" },
            new Holder { _size = 8, _name = new() }, target));
        // The size 8 beats the default 5, while the override's unused name must not blank out
        // "marsh".
        Assert.Equal((8, "marsh"), ((int)target._size, (string)target._name));
        Assert.False(OverrideFieldUtils.Merge(null, new Holder(), target));
    }
}
