namespace Quillmarsh.Engine;

/// <summary>Named sheets that renderers lie on, back to front, before order and depth decide.</summary>
public static class SortingLayers
{
    private static NameList _names = new();

    /// <summary>Names the sheets from back to front; "Default" exists already and lies behind them.</summary>
    public static void Define(params ReadOnlySpan<string> names) => _names.Define(names);

    /// <summary>The sheet's place from the back; unknown names lie on "Default".</summary>
    public static int Index(string name) => Math.Max(0, _names.IndexOf(name));
}
