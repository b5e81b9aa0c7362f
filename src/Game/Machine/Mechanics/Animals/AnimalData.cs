namespace Quillmarsh.Game;

/// <summary>An animal that has come into a box: the box's index, and the coins that it is worth.</summary>
public readonly record struct AnimalData(int _position, double _value);
