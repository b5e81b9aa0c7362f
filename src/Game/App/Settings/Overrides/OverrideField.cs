namespace Quillmarsh.Game;

/// <summary>One settings value and whether it is in use; readers take the value either way.</summary>
public class OverrideField<T> : BaseOverrideField
{
    public bool _inUse;
    public T _value;

    public OverrideField() => _value = default!;

    public OverrideField(T value)
    {
        _inUse = true;
        _value = value;
    }

    public static implicit operator T(OverrideField<T> field) => field._value;
    public static implicit operator OverrideField<T>(T value) => new(value);

    public override object Merge(object? ovrObj) =>
        new OverrideField<T>(ovrObj is OverrideField<T> { _inUse: true } other ? other._value : _value);

    public override string ToString() => $"{_value} : inUse = {_inUse}";

    internal override void Take(BaseOverrideField merged)
    {
        var source = (OverrideField<T>)merged;
        _inUse = source._inUse;
        // the holders must not share what can be changed in place
        _value = source._value is ICloneable value ? (T)value.Clone() : source._value;
    }
}
