using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The player's keys, and the machines that they and the levels unlock.</summary>
public partial class KeyManager : Component
{
    /// <summary>Raised with the number of machines unlocked so far, just before another one.</summary>
    public static event Action<int>? OnMachineUnlock;

    public Brain? _brain;

    /// <summary>Runs once the top bar is ready.</summary>
    public new Action? OnStart;

    /// <summary>Raised after every change of the keys; tells whether the counter should show it.</summary>
    public event Action<bool>? OnDataChange;

    public int _keys
    {
        get => (int)Math.Round(Record?.keyCount ?? 0);
        private set => Record?.keyCount = value;
    }

    private static PersistedData? Record => DataPersister.Existing?._data;

    public void AddKeys(int amount, bool updateView)
    {
        amount = Math.Max(0, amount);
        Logger.Log($"KeyManager.AddKeys: {_keys} + {amount}");
        SetKeys(_keys + amount, updateView);
    }

    /// <summary>Takes keys; false, and nothing taken, when there are too few.</summary>
    public bool SubtractKeys(int amount, bool updateView)
    {
        if (_keys < amount)
            return false;
        SetKeys(_keys - amount, updateView);
        return true;
    }

    public void SetKeys(int amount, bool updateView)
    {
        _keys = amount;
        OnDataChange.Raise(updateView);
        UILobby.instance.OrNull()?.ResetTags(forceResetData: false);
    }

    /// <summary>Leaves as many keys as a new player has, without <see cref="OnDataChange"/>.</summary>
    public void ResetKeys() => _keys = GameConsts.instance!.START_KEYS;

    public void DelayedStart() => OnStart?.Invoke();

    protected override void OnCreated()
    {
        _brain = Brain.instance;
        _brain?._keyManager = this;
        DataPersister.instance.AddOnDataLoadedCallback(OnDataLoaded);
    }

    protected override void OnDestroyed() => DataPersister.Existing?.RemoveOnDataLoadedCallback(OnDataLoaded);

    private void OnDataLoaded(PersistedData record)
    {
        // The game writes whole keys only; a part of one, as in an edited save, doesn't count.
        record.keyCount = MathF.Truncate(record.keyCount);
        OnDataChange.Raise(true);
    }
}
