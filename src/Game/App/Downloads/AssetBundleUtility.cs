using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What the content bundles are called, in the cache and on the content host.</summary>
public static partial class AssetBundleUtility
{
    public const string ASSET_BUNDLE_FOLDER_NAME = "bundles-4";
    public const string ASSET_BUNDLE_FOLDER_NAME_PROMOS_ROOT = "promos-4";
    public const string PROMO_BUNDLE_VERSION = "1";
    public const string ASSET_BUNDLE_FOLDER_NAME_PROMOS = ASSET_BUNDLE_FOLDER_NAME_PROMOS_ROOT
        + "/" + PROMO_BUNDLE_VERSION;
    public const string EXTENSION = ".bundle";

    private const string NO_CHECKSUM = "CrcError";
    public const string RESOLUTION = "2x";

    private static Dictionary<string, string>? _assetBundleMap;

    /// <summary>The bundles that this build knows, with their checksums.</summary>
    public static Dictionary<string, string> Manifest =>
        _assetBundleMap ??= ReadManifest(
            Assets.TryLoad<TextAsset>("assetBundleManifest." + HelperMethods.Platform)?.Text ?? "");

    /// <summary>The file of a machine or lobby card.</summary>
    public static string GetAssetBundleFileName(string bundleName)
    {
        if (!Manifest.TryGetValue(bundleName, out var checksum))
        {
            Logger.LogWarning($"AssetBundleUtility.GetAssetBundleFileName: '{bundleName}' not found in bundle "
                + "manifest. If running without asset bundles, this is acceptable.");
            checksum = NO_CHECKSUM;
        }
        return GetAssetBundleFileName(bundleName, checksum, HelperMethods.Platform, isPromo: false, RESOLUTION);
    }

    /// <summary>Whether a name means one folder of its own; an empty one would mean that of all bundles.</summary>
    public static bool IsBundleName([NotNullWhen(true)] string? name) =>
        name is not (null or "" or "." or "..") && !name.AsSpan().ContainsAny('/', '\\');

    public static string GetAssetBundleFolder(string bundleName, bool isPromo)
    {
        if (!IsBundleName(bundleName))
            throw new ArgumentException($"\"{bundleName}\" is no name of a bundle");
        var parent = isPromo ? ASSET_BUNDLE_FOLDER_NAME_PROMOS : ASSET_BUNDLE_FOLDER_NAME;
        return $"{parent}/{bundleName}";
    }

    /// <summary>Where a bundle lies, in the cache and on the content host.</summary>
    public static string GetAssetBundleFileName(
        string bundleName, string crc, string platform, bool isPromo, string resolution)
    {
        var folder = GetAssetBundleFolder(bundleName, isPromo);
        var checksum = isPromo ? "0" : crc;
        return $"{folder}/{bundleName}.{resolution}.{platform}.{checksum}{EXTENSION}";
    }

    /// <summary>Opens a file, and throws if it is not the bundle of that name.</summary>
    public static Bundle Open(string filename, byte[] bytes)
    {
        var bundle = Bundle.Open(bytes);
        // a promotion's name carries no checksum
        var isPromo = filename.StartsWith(ASSET_BUNDLE_FOLDER_NAME_PROMOS_ROOT + "/", StringComparison.Ordinal);
        if (isPromo || filename.EndsWith($".{bundle.Checksum}{EXTENSION}", StringComparison.Ordinal))
            return bundle;
        throw new InvalidDataException("The bundle is not the one that the manifest names.");
    }

    internal static Dictionary<string, string> ReadManifest(string text)
    {
        var map = new Dictionary<string, string>();
        // each entry is a name, a size and a checksum
        foreach (var entry in Token().Matches(text).Select(match => match.Value).Chunk(3))
            if (entry is [var name, _, var checksum] && !map.TryAdd(name, checksum))
                Logger.LogError("Key is already present in map: " + name);
        return map;
    }

    [GeneratedRegex("[A-Za-z0-9_-]+")]
    private static partial Regex Token();
}
