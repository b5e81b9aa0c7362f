using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// The ids by which a device can be told from others,
/// and the tokens of the events that tell where a player came from.
/// </summary>
public static class AdjustExtension
{
    /// <summary>The id that the player may renew; null on a device that has none.</summary>
    public static string? AdvertisingId => Device.Current.AdvertisingId;

    /// <summary>A random id, made once for each installation; it says nothing about the player.</summary>
    public static string AndroidId => Device.Current.Id;

    public enum EventTokenIndex
    {
        revenue = 0,
        spin1 = 100,
        spin10 = 101,
        spin20 = 102,
        spin50 = 103,
        spin100 = 104,
        level2 = 200,
        level3 = 201,
        level5 = 202,
        level7 = 203,
        level10 = 204,
        level15 = 205,
        level20 = 206,
        betlevel1 = 300,
        betlevel2 = 301,
        betlevel3 = 302,
        betlevel4 = 303,
        betlevel5 = 304,
    }

    /// <summary>The token of an event; empty when it has none.</summary>
    public static string GetAdjustToken(EventTokenIndex tokenIndex)
    {
        if (GameConsts.instance is not { } consts)
            return "";
        return tokenIndex == EventTokenIndex.revenue
            ? GameConsts.ADJUST_REVENUE_TRACKING_TOKEN
            : consts.ADJUST_EVENTS.GetValueOrDefault(tokenIndex, "");
    }
}
