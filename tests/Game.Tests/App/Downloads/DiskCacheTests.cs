/*
 * Checks that DiskCache refuses names that lead out of its folder and keeps old files intact, and
 * how AssetBundleUtility treats folder names and manifests. The cache lies in the data folder of
 * the current device.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class DiskCacheTests : GameTest
{
    private readonly DiskCache _cache;

    public DiskCacheTests() => _cache = new(Device.Current.DataFolder);

    [Theory]
    [InlineData("../escaped")]
    [InlineData("a/../../escaped")]
    [InlineData("/tmp/escaped")]
    [InlineData("..")]
    public void No_name_leads_out_of_the_cache(string name)
    {
        Assert.Throws<ArgumentException>(() => _cache.Add(name, [1]));
        Assert.Throws<ArgumentException>(() => _cache.DeleteDirectory(name));
    }

    [Theory]
    [InlineData("")]
    [InlineData("..")]
    [InlineData("a/b")]
    public void A_machine_without_a_proper_name_has_no_folder(string theme) =>
        Assert.Throws<ArgumentException>(() => AssetBundleUtility.GetAssetBundleFolder(theme, false));

    [Fact]
    public void A_later_file_replaces_an_earlier_one_and_goes_with_its_folder()
    {
        _cache.Add("lists/skus.txt", [1]);
        _cache.Add("lists/skus.txt", [2]);
        Assert.Equal([2], _cache.Get("lists/skus.txt")!);
        _cache.DeleteDirectory("lists");
        Assert.Null(_cache.GetFullPathIfExists("lists/skus.txt"));
    }

    [Fact]
    public void A_full_disk_keeps_the_old_file_whole()
    {
        // /dev/full refuses writes as if the disk were full; where it is missing, the test ends
        // without a check.
        if (!File.Exists("/dev/full")) return;
        // Brain tells the player of the full disk.
        Add<Brain>();
        _cache.Add("skus.txt", [1]);
        // The next file is first written under this name.
        File.CreateSymbolicLink(_cache.GetFullPath("skus.txt") + ".part", "/dev/full");
        // The write goes through the link and fails, so the .part file never takes the place of
        // skus.txt and the first bytes stay.
        Assert.False(_cache.Add("skus.txt", new byte[100_000]));
        Assert.Equal([1], _cache.Get("skus.txt")!);
        Assert.Contains(Log, line => line.Contains("out of storage space"));
    }

    [Fact]
    public void The_manifest_keeps_the_first_checksum_of_a_name()
    {
        // The second ostrelay is ignored, and rest has no third part and is left out, so two names
        // remain.
        var map = AssetBundleUtility.ReadManifest("ostrelay 12 abc\nhalvenrun 7 def\nostrelay 9 xyz\nrest 1");
        Assert.Equal("abc def", $"{map["ostrelay"]} {map["halvenrun"]}");
        Assert.Equal(2, map.Count);
    }
}
