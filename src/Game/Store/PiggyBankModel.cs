namespace Quillmarsh.Game;

/// <summary>Coins that gather with each bet until the player buys them.</summary>
public partial class PiggyBankModel;
