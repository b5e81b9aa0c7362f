using System.ComponentModel;
using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Quillmarsh.Engine;

/// <summary>The player's own computer. What only a window can do is left to its subclass.</summary>
public abstract class DesktopDevice : IDevice
{
    private static readonly TimeSpan OpenerPatience = TimeSpan.FromSeconds(0.5);

    private readonly ScreenWaker _waker = new();
    private readonly string _advertisingFile;

    /// <summary>
    /// Keeps the device's ids in that folder and the game's files in "game" below it; what is missing is made.
    /// </summary>
    protected DesktopDevice(string dataFolder, string? earlierFolder = null)
    {
        DataFolder = Path.GetFullPath(Path.Combine(dataFolder, "game"));
        EarlierDataFolder = Path.GetFullPath(Path.Combine(earlierFolder ?? dataFolder, "game"));
        Directory.CreateDirectory(DataFolder);
        _advertisingFile = Path.Combine(dataFolder, "advertising-id");
        var idFile = Path.Combine(dataFolder, "device-id");
        // Only a new installation is given an advertising id unasked. An older one that has none is known to the server
        // by its other id, and a deleted id stays deleted.
        var isNew = !File.Exists(idFile);
        AdvertisingId = ReadId(_advertisingFile) ?? (isNew ? MakeId(_advertisingFile) : null);
        Id = ReadId(idFile) ?? MakeId(idFile);
    }

    /// <summary>Where a program of that name keeps its data unless told otherwise.</summary>
    public static string UsualFolder(string program)
    {
        var data = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(data, program);
    }

    public string DataFolder { get; }
    public string EarlierDataFolder { get; }
    public string Id { get; }
    public string? AdvertisingId { get; private set; }
    public string Model => $"desktop {RuntimeInformation.OSArchitecture}";
    public string System => RuntimeInformation.OSDescription;
    public int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
    public abstract float DotsPerInch { get; }

    /// <summary>True when a server can be reached, be it on this machine.</summary>
    public bool IsOnline => Array.Exists(NetworkInterface.GetAllNetworkInterfaces(),
        card => card.OperationalStatus == OperationalStatus.Up
            || card.NetworkInterfaceType == NetworkInterfaceType.Loopback);

    public long ProcessMemory => Environment.WorkingSet;

    public bool IsShortOfMemory
    {
        get
        {
            var memory = GC.GetGCMemoryInfo();
            return memory.MemoryLoadBytes > 0 && memory.MemoryLoadBytes >= memory.HighMemoryLoadThresholdBytes;
        }
    }

    public abstract string Clipboard { get; set; }

    public bool KeepsAwake
    {
        get => _waker.IsOn;
        set => _waker.IsOn = value;
    }

    public bool OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || !MayOpen(uri))
        {
            Log.Warning($"only https, mailto and this machine's addresses are opened, not \"{address}\"");
            return false;
        }
        try
        {
            using var opener = Process.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true });
            // Where a go-between like xdg-open looks for the program, only its quick end tells that it found none.
            return opener == null || !opener.WaitForExit(OpenerPatience) || opener.ExitCode == 0;
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            Log.Warning($"no program opens {uri.Scheme} addresses: {e.Message}");
            return false;
        }
    }

    public Notifications Notifications { get; } = new DesktopNotifications();
    public Rotation Rotation { get; } = new();

    public abstract void Quit();

    /// <summary>Replaces the advertising id for good; to be called before the game has told it to anybody.</summary>
    public void ResetAdvertisingId() => AdvertisingId = MakeId(_advertisingFile);

    private static bool MayOpen(Uri uri) => uri.Scheme switch
    {
        "https" or "mailto" => true,
        "http" => uri.IsLoopback,
        _ => false,
    };

    private static string? ReadId(string file)
    {
        if (!File.Exists(file))
            return null;
        var known = File.ReadAllText(file).Trim();
        return known == "" ? null : known;
    }

    private static string MakeId(string file)
    {
        var id = Guid.NewGuid().ToString("N");
        // Written aside first, so that a crash leaves no empty file behind.
        File.WriteAllText(file + ".new", id);
        File.Move(file + ".new", file, overwrite: true);
        return id;
    }
}
