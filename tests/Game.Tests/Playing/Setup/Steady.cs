using System.Globalization;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>Takes out of a run what differs each time: luck, the date, and how long a server takes.</summary>
internal static class Steady
{
    /// <summary>When every test begins: far from midnight, in whichever time zone.</summary>
    public static readonly DateTime Noon = new DateTime(2027, 1, 13, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();

    /// <summary>The seed of all chance. LUCK=7 ./test shows which tests lean on it.</summary>
    public static readonly int Luck = int.Parse(Environment.GetEnvironmentVariable("LUCK") ?? "1",
        CultureInfo.InvariantCulture);

    /// <summary>
    /// Steadies the run that has just begun. Transfers take no game time unless the test holds them back.
    /// </summary>
    public static void Hold(Func<DateTime>? utcNow = null, Func<WebRequest, bool>? isHeldBack = null)
    {
        Dice.Seed(Luck);
        WallClock.Source = utcNow ?? (() => Noon.AddSeconds(Time.Unscaled));
        WebRequest.Began += request =>
        {
            if (isHeldBack?.Invoke(request) != true) Await(() => request.IsDone);
        };
    }

    /// <summary>Waits for another thread, while game time stands still.</summary>
    public static void Await(Func<bool> condition) =>
        Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromMinutes(2)), "another thread never got there");
}
