using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The folder of downloaded files. Names are relative to it; known files need no look at the disk.</summary>
public partial class DiskCache
{
    public static DiskCache? instanceCache;

    private readonly string _rootFolder;
    private readonly HashSet<string> _onDisk = [];

    public DiskCache(string dataFolder)
    {
        _rootFolder = Path.Combine(Path.GetFullPath(dataFolder), "cache") + Path.DirectorySeparatorChar;
        instanceCache = this;
        CreateRootFolder();
    }

    /// <summary>The file's place. Names come from the server too, so one that leads out of the cache throws.</summary>
    public string GetFullPath(string name)
    {
        var path = Path.GetFullPath(name, _rootFolder);
        var climbs = name.Split('/', '\\').Contains("..");
        if (climbs || !path.StartsWith(_rootFolder, StringComparison.Ordinal))
            throw new ArgumentException($"\"{name}\" does not lie in the cache");
        return path;
    }

    public string? GetFullPathIfExists(string name)
    {
        var path = GetFullPath(name);
        if (_onDisk.Contains(name)) return path;
        if (!File.Exists(path)) return null;
        _onDisk.Add(name);
        return path;
    }

    /// <summary>Writes a file in place of an older one; what cannot be written whole leaves nothing behind.</summary>
    public bool Add(string name, byte[] bytes)
    {
        var failure = Write(GetFullPath(name), bytes);
        return FinishAdding(name, failure);
    }

    /// <summary>Writes a file in the background, for those so large that a frame would have to wait for them.</summary>
    public IEnumerator AddInBackground(string name, byte[] bytes)
    {
        var path = GetFullPath(name);
        var writing = Background.Run(() => Write(path, bytes));
        while (!writing.IsCompleted) yield return null;
        FinishAdding(name, writing.Result);
    }

    public byte[]? Get(string name) =>
        GetFullPathIfExists(name) is { } path && File.Exists(path) ? File.ReadAllBytes(path) : null;

    public void DeleteFile(string name)
    {
        _onDisk.Remove(name);
        var path = GetFullPath(name);
        if (!File.Exists(path)) return;
        Logger.LogDetail("deleting file: " + name);
        Delete(path);
    }

    /// <summary>Deletes a folder with everything in it; an empty name means the whole cache.</summary>
    public void DeleteDirectory(string name)
    {
        var isWholeCache = name.IsEmpty();
        var folder = isWholeCache ? _rootFolder : GetFullPath(name);
        _onDisk.RemoveWhere(file => isWholeCache || file.StartsWith(name + "/", StringComparison.Ordinal));
        if (!Directory.Exists(folder)) return;
        Logger.Log("deleting dir: " + folder);
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Logger.LogError($"DeleteDirectory: failed deleting '{folder}': {e}");
        }
        CreateRootFolder();
    }

    private static Exception? Write(string path, byte[] bytes)
    {
        var part = path + ".part";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(part, bytes);
            File.Move(part, path, overwrite: true);
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e;
        }
    }

    private bool FinishAdding(string name, Exception? failure)
    {
        if (failure == null)
        {
            _onDisk.Add(name);
            return true;
        }
        DeleteFile(name + ".part");
        HandleDiskFullException(failure, GetFullPath(name));
        return false;
    }

    // A file that will not go must not end the routine that works through the downloads.
    private static void Delete(string path)
    {
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Logger.LogError($"DeleteFile: failed deleting '{path}': {e.Message}");
        }
    }

    private void CreateRootFolder() => Directory.CreateDirectory(_rootFolder);
}
