namespace Quillmarsh.Game;

/// <summary>Which symbols may stand for others.</summary>
public sealed class SubstitutionData() : SymbolRules<SubstitutionInfo>("Substitution by symbol already added: ");
