namespace Quillmarsh.Game;

/// <summary>Draws each win as a line that grows over the reels behind a glowing head.</summary>
public partial class PaylineVector : PaylineController
{
    /// <summary>Takes every line, glow and light away.</summary>
    public void CleanUp()
    {
    }
}
