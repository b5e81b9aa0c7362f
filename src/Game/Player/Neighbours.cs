namespace Quillmarsh.Game;

/// <summary>What the player's side asks of features that are not there yet; each answers as if it were off.</summary>
internal static class Neighbours
{
    public static bool AllowsAdmin => false;

    public static void ShowNewVersionAvailableDialog(bool required) { }
    public static void HideNewVersionDialog() { }
    public static void HideDialog(int state) { }
}
