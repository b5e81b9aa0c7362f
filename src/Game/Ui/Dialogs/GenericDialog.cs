namespace Quillmarsh.Game;

/// <summary>Asks yes or no, or tells something with one button.</summary>
public partial class GenericDialog : FullScreenWindow
{
    public static GenericDialog? instance;

    public void SetData(string title, string bodyText, Action<bool>? callback, string yesButtonText, string? noButtonText)
    {
    }
}
