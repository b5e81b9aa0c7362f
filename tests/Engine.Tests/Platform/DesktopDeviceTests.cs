/*
 * Checks how ids are kept in a folder and which addresses are refused. Each new Computer on the
 * same folder stands for another start of the game, so equal ids mean that they were read back
 * from disk. Dispose deletes the folder, which has to exist by the end of each test.
 */
namespace Quillmarsh.Engine.Tests;

public sealed class DesktopDeviceTests : IDisposable
{
    private readonly string _folder = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString("N"));

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void The_id_is_made_once_for_each_folder_and_outlives_the_games_files()
    {
        var first = new Computer(_folder).Id;
        Directory.Delete(new Computer(_folder).DataFolder);
        Assert.Equal(first, new Computer(_folder).Id);
        // An empty file counts as no id, so a new one is made.
        File.WriteAllText(Path.Combine(_folder, "device-id"), "");
        Assert.NotEqual(first, new Computer(_folder).Id);
    }

    [Fact]
    public void The_advertising_id_lasts_until_it_is_renewed_or_deleted_and_the_other_id_outlasts_it()
    {
        var computer = new Computer(_folder);
        var first = Assert.IsType<string>(computer.AdvertisingId);
        Assert.Equal(first, new Computer(_folder).AdvertisingId);
        computer.ResetAdvertisingId();
        Assert.NotEqual(first, computer.AdvertisingId);
        Assert.Equal(computer.AdvertisingId, new Computer(_folder).AdvertisingId);
        // Unlike the emptied device id, a deleted advertising id is not made anew: later starts
        // get null.
        File.Delete(Path.Combine(_folder, "advertising-id"));
        Assert.Equal((null, computer.Id), (new Computer(_folder).AdvertisingId, new Computer(_folder).Id));
    }

    [Theory]
    [InlineData("file:///etc/passwd")]
    [InlineData("http://example.org")]
    [InlineData("/bin/sh")]
    [InlineData("")]
    public void Only_safe_addresses_are_opened(string address) =>
        Assert.False(new Computer(_folder).OpenAddress(address));
}
