namespace Quillmarsh.Game;

/// <summary>What came of giving VIP points: how many counted, and whether they led to a higher level.</summary>
public readonly record struct AddPointsResult(int _points, bool _leveledUp);
