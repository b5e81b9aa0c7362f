/*
 * Checks how SaveFiles stores records in rotating slots beside a log that names the newest, and
 * what Load still finds after damage. Save raises numActions by one and writes the record, so the
 * number of a loaded record tells which save it came from. Spoil damages a single file in a named
 * way. Each test has a temporary folder of its own, which Dispose deletes.
 */
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public sealed class SaveFilesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quillmarsh-saves-").FullName;
    private readonly SaveFiles _files;
    private readonly PersistedData _data = new()
    {
        guid = "player-1",
        numCoins = 100_000,
        unlockedMachines = ["Ostrelay"],
    };
    private readonly PersistedDataLog _log = PersistedDataLog.ForNewPlayer();

    public SaveFilesTests() => _files = new SaveFiles(_folder);

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void Slots_rotate_and_the_log_names_the_newest()
    {
        for (var i = 0; i < 10; i++)
            Save();

        // Save 6 goes to slot 0 again and save 10 to slot 4, so slot 0 holds the oldest record
        // left.
        Assert.Equal(4, _log.fileId);
        var oldest = StoredRecord.Split(File.ReadAllText(_files.GetFilename(0))).Read(expectedRandomId: 0, out _);
        Assert.Equal(6, oldest!.numActions);
        Assert.Equal(10, _files.Load(out _, out _)!.numActions);
    }

    [Theory]
    [InlineData("cut short")]
    [InlineData("emptied")]
    [InlineData("one byte changed")]
    [InlineData("checksum changed")]
    [InlineData("deleted")]
    public void A_spoiled_slot_costs_one_save_and_nothing_of_the_log(string damage)
    {
        _log.betAmounts["Ostrelay"] = 3;
        for (var i = 0; i < 7; i++)
            Save();

        for (var slot = 0; slot < SaveFiles.SLOTS; slot++)
        {
            var path = _files.GetFilename(slot);
            var whole = File.ReadAllText(path);
            Spoil(path, damage);

            var loaded = _files.Load(out var log, out _);

            // Save 7 lies in slot 1, which the log names. Damage there falls back to save 6 in
            // slot 0, while damage to any other slot changes nothing.
            Assert.Equal(slot == _log.fileId ? 6 : 7, loaded!.numActions);
            Assert.Equal(100_000, loaded.numCoins);
            Assert.Equal(3, log.betAmounts["Ostrelay"]);
            // Puts the slot back, so that each round has just one damaged file.
            File.WriteAllText(path, whole);
        }
    }

    [Theory]
    [InlineData("cut short")]
    [InlineData("emptied")]
    [InlineData("one byte changed")]
    [InlineData("another slot named")]
    [InlineData("deleted")]
    public void A_spoiled_log_still_finds_the_newest_record(string damage)
    {
        for (var i = 0; i < 7; i++)
            Save();
        Spoil(_files.GetLogFilename(), damage);

        Assert.Equal(7, _files.Load(out var log, out _)!.numActions);
        // Slot 1 holds save 7. In the case where the log is made to name slot 3, that slot holds
        // only save 4, so Load must correct the log that it returns.
        Assert.Equal(1, log.fileId);
    }

    [Fact]
    public void A_save_that_cannot_be_written_leaves_the_log_on_the_last_whole_record()
    {
        for (var i = 0; i < 6; i++)
            Save();
        // The next save is first written to a file of this name.
        Directory.CreateDirectory(_files.GetFilename(1) + ".new");

        // Save 7 is due in slot 1 and fails there, so the log must go on naming save 6 in slot 0.
        Assert.ThrowsAny<Exception>(Save);

        Assert.Equal(6, _files.Load(out _, out _)!.numActions);
    }

    // Files carry a checksum from version 63 on; 0 stands for an unknown version.
    [Theory]
    [InlineData(0, true)]
    [InlineData(40, true)]
    [InlineData(62, false)]
    public void Files_without_a_checksum_are_held_to_their_own_hash(int version, bool honest)
    {
        _data.numActions = 9;
        _data.numCoins = 1234.5;
        // Their hash holds every decimal of the amounts.
        _data._hashesExactAmounts = true;
        _data.SetHash();
        // The amount changes after the hash was set, so the two no longer fit.
        if (!honest)
            _data.numCoins = 9999999;
        File.WriteAllText(_files.GetFilename(3), Json.Write(_data));
        _log.version = version;
        // A log counts one action less than the slot that it names.
        _log.numActions = 8;
        _log.fileId = 3;
        _files.WriteLog(_log);

        // Slot 3 is the only record, so when it is refused there is nothing to fall back on and
        // Load gives null.
        Assert.Equal(honest ? 1234.5 : null, _files.Load(out _, out _)?.numCoins);
    }

    [Fact]
    public void Only_their_owner_may_read_or_write_the_files()
    {
        if (OperatingSystem.IsWindows())
            return;
        Save();
        // A second save also covers a log that replaces an existing one.
        Save();
        Assert.All(Directory.GetFiles(_folder),
            file => Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, new FileInfo(file).UnixFileMode));
    }

    [Fact]
    public void Hashes_hold_VIP_points_to_the_seven_digits_that_old_files_were_hashed_with()
    {
        _data.vipPoints = 1234.5678f;
        // As a float, 1234.5678 is rounded to 1234.568 at seven digits.
        Assert.Contains(",1234.568,", _data.GetHashMessage());
    }

    /// <summary>
    /// The count goes up before the record is serialized, so the first save is number 1. It stays
    /// raised even when Write throws.
    /// </summary>
    private void Save()
    {
        _data.numActions++;
        var json = SaveFiles.Serialize(_data);
        _files.Write(_data, json, SimpleHash.Checksum(json), _log);
    }

    private static void Spoil(string path, string damage)
    {
        var bytes = File.ReadAllBytes(path);
        switch (damage)
        {
            case "cut short":
                File.WriteAllBytes(path, bytes[..(bytes.Length / 2)]);
                break;
            case "emptied":
                File.WriteAllBytes(path, []);
                break;
            case "one byte changed":
                // Flips one bit in the middle and keeps the length, so the size of the file gives
                // nothing away.
                bytes[bytes.Length / 2] ^= 1;
                File.WriteAllBytes(path, bytes);
                break;
            case "checksum changed":
                // The checksum stands at the start of a slot's file. The choice between A and B
                // makes sure that the byte really changes.
                bytes[3] = (byte)(bytes[3] == 'A' ? 'B' : 'A');
                File.WriteAllBytes(path, bytes);
                break;
            case "another slot named":
                // Has an effect only when the log names slot 1, as it does after 7 saves.
                File.WriteAllText(path, File.ReadAllText(path).Replace("\"fileId\":1", "\"fileId\":3"));
                break;
            default:
                File.Delete(path);
                break;
        }
    }
}
