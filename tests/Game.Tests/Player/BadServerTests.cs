using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class BadServerTests : PlayerTest
{
    [Theory]
    [InlineData("broken answers")]
    [InlineData("wrong hashes")]
    [InlineData("another device's answers")]
    [InlineData("no answers")]
    public async Task The_game_goes_on_and_catches_up_when_the_server_is_well_again(string fault)
    {
        StartGame();
        MeetServer();
        var guid = Data.guid;
        await Set(fault, true);

        DateTime? time = null;
        TuningDataManager._data = null;
        Client.GetServerTime(dt => time = dt);
        Brain.instance._credits!.AddCredits(500, addToView: false);
        DataPersister.instance.SaveData(true, true);
        RunFor(seconds: 60);
        Assert.Null(time);
        Assert.Null(TuningDataManager._data);
        Assert.Equal(guid, Data.guid);
        Assert.Equal(100_500, new SaveFiles(GameFolder).Load(out _, out _)!.numCoins);

        await Set(fault, false);
        DataPersister.instance.SaveData(true, true);
        RunUntil(() => time != null && TuningDataManager._data != null);
        Assert.Equal(guid, Data.guid);
    }

    [Fact]
    public async Task A_new_player_waits_for_a_server_that_is_away()
    {
        await StopServer();
        StartGame();
        RunFor(seconds: 60);
        Assert.Equal("", Data.guid);
        Assert.Equal(100_000, Data.numCoins);

        await StartServer();
        MeetServer();
    }

    [Fact]
    public void A_slow_answer_is_still_an_answer()
    {
        Options.Faults.Delay = TimeSpan.FromSeconds(1);
        StartGame();
        MeetServer();
        Assert.True(Time.Now > 12);
    }

    private async Task Set(string fault, bool on)
    {
        Options.Faults.BrokenJson = on && fault == "broken answers";
        Options.Faults.WrongHash = on && fault == "wrong hashes";
        Options.Faults.OtherDevice = on && fault == "another device's answers";
        if (fault == "no answers")
            await (on ? StopServer() : StartServer());
    }
}
