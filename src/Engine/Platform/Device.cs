namespace Quillmarsh.Engine;

/// <summary>What the game asks of the machine that it runs on.</summary>
public interface IDevice
{
    /// <summary>The folder of this installation's saves, logs and caches.</summary>
    string DataFolder { get; }

    /// <summary>Where an earlier installation kept its saves; the data folder itself if there is none.</summary>
    string EarlierDataFolder { get; }

    /// <summary>A random id, made once for each installation.</summary>
    string Id { get; }

    /// <summary>A random id for advertising, which the player may renew or do without.</summary>
    string? AdvertisingId { get; }

    string Model { get; }
    string System { get; }
    int MemoryMegabytes { get; }
    float DotsPerInch { get; }
    bool IsOnline { get; }

    /// <summary>Bytes that the process uses.</summary>
    long ProcessMemory { get; }

    /// <summary>The whole system is running out of memory.</summary>
    bool IsShortOfMemory { get; }

    string Clipboard { get; set; }

    /// <summary>While true the screen does not go dark, however long nobody touches anything.</summary>
    bool KeepsAwake { get; set; }

    /// <summary>Opens an https, mailto or loopback address outside the game; false when it refuses or fails.</summary>
    bool OpenAddress(string address);

    Notifications Notifications { get; }
    Rotation Rotation { get; }

    /// <summary>Closes the window after the current frame.</summary>
    void Quit();
}

/// <summary>The machine of the current run.</summary>
public static class Device
{
    public static IDevice Current { get; set; } = new QuietDevice();
}
