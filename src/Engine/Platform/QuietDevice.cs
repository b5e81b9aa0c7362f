namespace Quillmarsh.Engine;

/// <summary>A machine without a window or a desktop, for tests and tools.</summary>
public class QuietDevice : IDevice
{
    public QuietDevice() : this(Path.Combine(Path.GetTempPath(), "quillmarsh-" + Guid.NewGuid().ToString("N")))
    {
    }

    public QuietDevice(string dataFolder)
    {
        DataFolder = dataFolder;
        EarlierDataFolder = dataFolder;
    }

    public string DataFolder { get; }
    public string EarlierDataFolder { get; set; }
    public bool KeepsAwake { get; set; }
    public virtual string Id { get; init; } = Guid.NewGuid().ToString("N");
    public string? AdvertisingId { get; set; }
    public virtual string Model => "none";
    public virtual string System => Environment.OSVersion.ToString();
    public virtual int MemoryMegabytes => 16 * 1024;
    public virtual float DotsPerInch => 96;
    public virtual bool IsOnline => true;
    public virtual long ProcessMemory => Environment.WorkingSet;
    public bool IsShortOfMemory { get; set; }
    public virtual string Clipboard { get; set; } = "";

    /// <summary>True once the game has asked to end.</summary>
    public bool HasQuit { get; private set; }

    public Notifications Notifications { get; } = new();
    public Rotation Rotation { get; } = new();

    /// <summary>The addresses that it was asked to open.</summary>
    public List<string> Opened { get; } = [];

    /// <summary>What <see cref="OpenAddress"/> answers.</summary>
    public bool CanOpen { get; set; }

    public virtual bool OpenAddress(string address)
    {
        Opened.Add(address);
        return CanOpen;
    }

    public virtual void Quit() => HasQuit = true;
}
