using System.Net;
using System.Net.Sockets;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    /// <summary>The platform's name in the paths of the content host, which knows no other.</summary>
    public const string Platform = "android";

    /// <summary>The platform's letter in requests.</summary>
    public const string OperatingSystem = "a";

    public static string DeviceModel => Device.Current.Model;

    /// <summary>Who this installation is to the game server; its replies must name it.</summary>
    public static string DeviceId => "a-" + (AdjustExtension.AdvertisingId ?? AdjustExtension.AndroidId);

    /// <summary>The first IPv4 address of this device's name, or nothing; the look-up may take seconds.</summary>
    public static string GetLocalIPAddress()
    {
        try
        {
            var addresses = Dns.GetHostAddresses(Dns.GetHostName(), AddressFamily.InterNetwork);
            return addresses.FirstOrDefault()?.ToString() ?? "";
        }
        catch (SocketException)
        {
            return "";
        }
    }
}
