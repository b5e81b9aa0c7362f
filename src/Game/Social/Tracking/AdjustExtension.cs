using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The ids by which a device can be told from others.</summary>
public static class AdjustExtension
{
    /// <summary>A desktop has none.</summary>
    public static string? AdvertisingId => null;

    /// <summary>A random one, made once for each installation; it says nothing about the player.</summary>
    public static string AndroidId => Device.Current.Id;
}
