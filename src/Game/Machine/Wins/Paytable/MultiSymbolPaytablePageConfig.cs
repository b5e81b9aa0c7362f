namespace Quillmarsh.Game;

/// <summary>A paytable page on which several symbols share one text.</summary>
public sealed class MultiSymbolPaytablePageConfig
{
    public List<SymbolValue> _symbolsForMultiSymbolPage = [];

    /// <summary>The page's caption, text and amounts of its own.</summary>
    public Symbol.PaytableHints _paytableInfoForMultiSymbolPage = new();
    public float _customSymbolSpacingOnMultiSymbolPage;
    public int _customTopPaddingOnMultiSymbolPage;

    /// <summary>Shows what each symbol pays, and beside them what a mix of the group pays.</summary>
    public bool _showGroupPayouts;

    /// <summary>The group whose amounts stand here instead of on a page of its own.</summary>
    public string _groupName = "";
}
