namespace Quillmarsh.Game;

/// <summary>
/// Makes four picture symbols the machine's only wilds: one on every reel, three on the middle one. None stands in for
/// another.
/// </summary>
public sealed class CustomSubstitutions : CustomMechanics
{
    private static readonly SymbolValue[] Wilds =
        [SymbolValue.Mid2, SymbolValue.Mid3, SymbolValue.Mid4, SymbolValue.Mid5];

    protected override void Init()
    {
        Logger.Log("CustomSubstitutions");
        var rules = new SubstitutionData();
        foreach (var wild in Wilds)
            rules.Add(new()
            {
                _symbol = wild,
                _except = [.. Wilds.Where(other => other != wild)],
                // No reels in the list means every reel.
                _reels = wild == SymbolValue.Mid2 ? [] : [1],
            });
        _model._spinResolver._substitutionData = rules;
    }
}
