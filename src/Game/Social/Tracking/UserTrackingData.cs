using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The player's profile as the game server keeps it.</summary>
public class UserTrackingData
{
    private static UserTrackingData? _instance;

    public string gameId = GameConsts.GAME_ID;
    public string? snid;
    public string? guid;
    public string? gender;
    public string? first_name;
    public string? locale;
    public string? location;
    public DateTime birthday;
    public string? email;
    public string? avatarUrl;
    public DateTime created;
    public string? device;
    public string? os;
    public string? osVersion;
    public string? screenRes;
    public List<string>? pushTokens;

    /// <summary>The one profile of this run.</summary>
    public static UserTrackingData instance => _instance ??= new UserTrackingData();

    /// <summary>Takes over what the record and the device say now.</summary>
    public void UpdateData()
    {
        var record = DataPersister.instance._data;
        snid = record?.fbUserId;
        guid = record?.guid;
        first_name = DataPersister._FirstName ?? first_name;
        created = record?.startedDate ?? default;
        device = HelperMethods.DeviceModel;
        os = HelperMethods.OperatingSystem;
        osVersion = Device.Current.System;
        screenRes = $"{Stage.Size.X}x{Stage.Size.Y}";
    }
}
