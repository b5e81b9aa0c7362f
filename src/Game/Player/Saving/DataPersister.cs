using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Owns the player's record and its log, from the first read of a run to the last write.</summary>
public sealed partial class DataPersister
{
    private static DataPersister? _instance;

    private readonly SaveFiles _files = new(Device.Current.DataFolder);

    public PersistedData? _data;
    public PersistedDataLog? _log;
    public bool _loadedData;
    public bool _allowSaves;

    /// <summary>Raised with the record whenever one has been loaded.</summary>
    public event Action<PersistedData>? _onDataLoaded;

    /// <summary>The one persister, made on first use.</summary>
    public static DataPersister instance => _instance ??= new DataPersister();

    /// <summary>The persister if there is one already.</summary>
    public static DataPersister? Existing => _instance;

    /// <summary>The player's first name, when a social network told it.</summary>
    public static string? _FirstName
    {
        get
        {
            var name = Existing?._log?.firstName;
            return name.IsEmpty() ? null : name;
        }
    }

    /// <summary>Whether the loaded record belongs to a player whom the server knows.</summary>
    public static bool HasGuid => !string.IsNullOrEmpty(Existing?._data?.guid);

    /// <summary>The number that stands for this kind of device in records.</summary>
    public static int GetPlatform() => 2;

    /// <summary>Calls back with the record on every load, and at once when one is there.</summary>
    public void AddOnDataLoadedCallback(Action<PersistedData> cb)
    {
        _onDataLoaded += cb;
        if (_loadedData && _data != null)
            cb(_data);
    }

    public void RemoveOnDataLoadedCallback(Action<PersistedData> cb) => _onDataLoaded -= cb;
}
