/*
 * Carries out the console's settings for last loaded time, frame rate, physics step, time scale
 * and memory tier. The numeric ones give Number their range and usage text and change something
 * only when a value comes back, since on null Number has already logged why. The memory tier is
 * matched by word instead.
 */
using System.Globalization;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

internal static partial class DevConsoleCommands
{
    private const string TIER_USAGE = "set memorytier requires a string argument. "
        + "'set memorytier min' (other options are 'max', 'med', and 'auto')";

    private static void SetLLT(string[] args)
    {
        if (Number(args, 0f, 3600f, "set llt requires a float argument. 'set llt 0'") is not { } seconds)
            return;
        DataPersister.instance._log!.llt = seconds;
        Logger.Log($"llt set to {seconds:N4}");
    }

    private static void SetFPS(string[] args)
    {
        if (Number(args, 5, 240, "set fps requires an int argument. 'set fps 30'") is not { } rate)
            return;
        Time.TargetRate = rate;
        Logger.Log($"fps set to {rate}");
    }

    private static void SetPhysics(string[] args)
    {
        if (Number(args, 0.001f, 60f, "set physics requires a float argument. 'set physics .0333'") is not { } step)
            return;
        Time.FixedStep = step;
        Logger.Log($"physics timestep set to {step:N4}");
    }

    private static void SetTimeScale(string[] args)
    {
        if (Number(args, 0f, 100f, "set timescale requires a float argument. 'set timescale .25'") is not { } scale)
            return;
        Time.Scale = scale;
        Logger.Log($"Time.Scale set to {scale:N4}");
    }

    private static void SetMemoryTier(string[] args)
    {
        if (args.Length != 1)
        {
            Logger.Log(TIER_USAGE);
            return;
        }
        Logger.Log("changing memory tier to: " + args[0]);
        // The match is exact and heeds case: "min" gives a tier, while "Min" gives null and leads
        // to the usage text.
        MemoryTier? named = args[0] switch
        {
            "min" => MemoryTier.Minimum,
            "med" => MemoryTier.Medium,
            "max" => MemoryTier.Maximum,
            "auto" => MemoryTier.Auto,
            _ => null,
        };
        if (named is not { } tier)
        {
            Logger.Log(TIER_USAGE);
            return;
        }
        UILobby.instance.OrNull()?.ForceChangeMemoryTier(tier);
        if (tier != MemoryTier.Auto)
            Logger.Log("memory tier set to " + tier.ToString().ToLowerInvariant());
    }

    /// <summary>
    /// The bounds decide the type: 5 and 240 make it int, so "set fps 30.5" fails to parse, while
    /// the float settings take fractions. Both bounds are allowed values, and NaN is refused
    /// because it fails both comparisons. The invariant culture lets ".25" mean the same whatever
    /// the device's language.
    /// </summary>
    private static T? Number<T>(string[] args, T least, T most, string usage) where T : struct, INumber<T>
    {
        if (args.Length != 1 || !T.TryParse(args[0], CultureInfo.InvariantCulture, out var number))
            Logger.Log(usage);
        else if (number >= least && number <= most)
            return number;
        else
            Logger.Log($"{usage} (from {least} to {most})");
        return null;
    }
}
