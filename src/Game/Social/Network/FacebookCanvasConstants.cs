namespace Quillmarsh.Game;

/// <summary>The smallest screen that the game is laid out for.</summary>
public static class FacebookCanvasConstants
{
    public const int defaultWidth = 1024;
    public const int defaultHeight = 768;
}
