/*
 * Turns a layout type into a ready ReelsConfig. GetConfig looks in its cache, then asks PathOf for
 * a content path, first among the edition's entries and then among the defaults, and loads that
 * asset. A layout is initialised once, when it enters the cache, and later callers share the same
 * object.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Finds the reel layouts and keeps those that have been loaded.</summary>
public sealed class ReelsConfigData : Component
{
    private static ReelsConfigData? _instance;

    private readonly Dictionary<ReelsConfig.ReelsConfiguration, ReelsConfig> _configDict = [];

    public CustomReelsConfigs[] _defaultReelsConfigs = [];

    /// <summary>The holder of the scene; without a scene, the one that content describes.</summary>
    public static ReelsConfigData? instance =>
        _instance.OrNull() ?? Assets.TryLoad<Template>("reels-config-data")?.Get<ReelsConfigData>();

    protected override void OnCreated()
    {
        if (_instance.Exists())
            Logger.LogWarning("Multiple ReelsConfigData instances");
        _instance = this;
    }

    /// <summary>The layout of that type: the edition's own, else the default one.</summary>
    public ReelsConfig? GetConfig(ReelsConfig.ReelsConfiguration configType)
    {
        if (_configDict.TryGetValue(configType, out var known))
            return known;
        // The defaults are searched only if the edition names no usable path. Either failure below
        // returns null and caches nothing, so the next call tries again.
        var path = PathOf(EditionConfigs, configType) ?? PathOf(_defaultReelsConfigs, configType);
        if (path == null)
        {
            Logger.LogError("Cannot find reels config for type " + configType);
            return null;
        }
        if (Assets.TryLoad<ReelsConfigAsset>(path) is not { } asset)
        {
            Logger.LogError("Cannot find reels config for type in resources " + configType);
            return null;
        }
        // Init derives the reel count, ways and views, so it must run before the layout is handed
        // out.
        asset._reelsConfig.Init();
        _configDict[configType] = asset._reelsConfig;
        return asset._reelsConfig;
    }

    private static CustomReelsConfigs[] EditionConfigs =>
        GameSettings.instance.OrNull()?._footprint?.customReelsConfigs ?? [];

    private static string? PathOf(CustomReelsConfigs[] configs, ReelsConfig.ReelsConfiguration configType)
    {
        // The last match wins, and entries with an empty path are passed over: with "a" and then
        // "" for one type, the result is "a".
        var entry = Array.FindLast(configs,
            config => config.configType == configType && config.reelsConfigResourcePath != "");
        return entry?.reelsConfigResourcePath;
    }
}
