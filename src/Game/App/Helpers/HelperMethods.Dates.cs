namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    /// <summary>Whole seconds since 1970, rounded down.</summary>
    public static double ConvertToUnixTimestamp(DateTime date) =>
        Math.Floor((date.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds);

    /// <summary>False for a date that was never set; that lies in year 1, whatever the time zone made of it.</summary>
    public static bool IsSet(DateTime dt) => dt.Year > 1;
}
