using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Asks the system about memory once a second, on a thread of its own so that no frame waits for it.</summary>
public static class MemoryDebug
{
    private const string LINUX_FIGURES = "/proc/meminfo";

    private static long s_free;
    private static long s_used;
    private static volatile Thread? s_thread;

    /// <summary>Bytes that the device can still give.</summary>
    public static long Free => Volatile.Read(ref s_free);

    /// <summary>Bytes that the game holds.</summary>
    public static long Used => Volatile.Read(ref s_used);

    /// <summary>Starts the sampler, unless this run has one.</summary>
    public static void init()
    {
        if (s_thread != null)
            return;
        // in the background, or it would keep the ended game alive
        s_thread = new Thread(updater) { IsBackground = true, Name = "memory sampler" };
        s_thread.Start();
    }

    private static void updater()
    {
        try
        {
            // the next run in this process forgets the thread, which ends it
            while (s_thread == Thread.CurrentThread)
            {
                Volatile.Write(ref s_free, FreeNow());
                Volatile.Write(ref s_used, Device.Current.ProcessMemory);
                Thread.Sleep(1000);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Logger.LogWarning("the memory sampler has ended: " + e.Message);
        }
    }

    private static long FreeNow()
    {
        if (File.Exists(LINUX_FIGURES))
            foreach (var line in File.ReadLines(LINUX_FIGURES))
            {
                var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                if (words is ["MemAvailable:", var amount, "kB"] && long.TryParse(amount, out var kilobytes))
                    return kilobytes * 1024;
            }
        // elsewhere only the collector knows, as of its last round
        var seen = GC.GetGCMemoryInfo();
        return seen.TotalAvailableMemoryBytes - seen.MemoryLoadBytes;
    }
}
