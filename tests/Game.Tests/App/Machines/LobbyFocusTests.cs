namespace Quillmarsh.Game.Tests;

public class LobbyFocusTests : GameTest
{
    private readonly PersistedData _record = new() { unlockedMachines = ["Halvenrun", "Ostrelay"] };
    private readonly PersistedDataLog _log = new();

    public LobbyFocusTests()
    {
        // of the machines that are not built in, only this one can be had
        var settings = Add<GameSettings>();
        settings.GetLobbyCard("kettlemere")!._dlSlot = true;
        settings.GetLobbyCard("vesko")!._dlSlot = false;
        Add<Brain>()._gameConsts = new();
        DataPersister.instance._data = _record;
        DataPersister.instance._log = _log;
    }

    // Without a last machine that can be had, it is the last unlocked one in the game's list,
    // or Halvenrun for a player who has only the two that he began with.
    [Theory]
    [InlineData(null, null, "halvenrun")]
    [InlineData("ostrelay", null, "ostrelay")]
    [InlineData("rimerail", null, "halvenrun")]
    [InlineData("rimerail", "Kettlemere", "kettlemere")]
    [InlineData("vesko", "Vesko", "ostrelay")]
    public void The_lobby_begins_at_the_last_machine_that_can_be_played(string? last, string? unlocked, string expected)
    {
        _log.lastSlotMachine = last;
        if (unlocked != null) _record.unlockedMachines.Add(unlocked);
        Assert.Equal(expected, HelperMethods.GetLastMachineOrHighestPlayable());
    }
}
