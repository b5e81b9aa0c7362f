namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    private GameGeneration _edition = Edition.USUAL;

    public static TheoryData<GameGeneration> Editions => [.. Enum.GetValues<GameGeneration>()];

    /// <summary>False counts the player's age as told.</summary>
    public bool HasAgeGate { get; set; }

    /// <summary>Answers the age gate by its buttons.</summary>
    public void TellAge(int age)
    {
        var gate = Window<AgeGateScreen>();
        // Higher ages stand further down the list.
        while (gate._currentAge < age)
            Click(ButtonsInReach(gate.Node).Single(button => button.Name == "down").Node);
        Click("CONFIRM");
        UntilFree();
    }

    /// <summary>Opens the machines' panel from the map, in an edition that has one.</summary>
    public void ShowCards()
    {
        var panel = UILobbyContainer.Current;
        if (panel == null || panel.IsOpen)
            return;
        Click(ButtonsInReach(UILobbyMap.instance!.Node).Single().Node);
        Wait(2);
    }

    /// <summary>Makes game and server those of an edition; call it before anything else.</summary>
    public void ChooseEdition(GameGeneration edition)
    {
        StopServer();
        _edition = edition;
        ServerOptions.Edition = edition.FolderName();
        StartServer();
    }
}
