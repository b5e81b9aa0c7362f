namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    private GameGeneration _edition = Edition.USUAL;

    public static TheoryData<GameGeneration> Editions => [.. Enum.GetValues<GameGeneration>()];

    /// <summary>Makes game and server those of an edition; call it before anything else.</summary>
    public void ChooseEdition(GameGeneration edition)
    {
        StopServer();
        (_edition, ServerOptions.Edition) = (edition, edition.FolderName());
        StartServer();
    }
}
