using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    /// <summary>Calls after a delay; the call is dropped when the component that runs it goes away.</summary>
    public static void CallAfterDelay(Action? function, float delay, Component? caller)
    {
        if (function != null && caller.Exists()) caller.StartRoutine(Brain.CallWithDelay(function, delay));
    }

    /// <summary>Calls after a delay, unless the call belongs to the machine and that goes away first.</summary>
    public static void CallAfterDelay(Action? function, float delay, bool useSlotMachine = false)
    {
        if (useSlotMachine && SlotMachine.instance.OrNull()?._callAfterDelay.OrNull() is { } machine)
            machine.StartRoutine(machine.CallWithDelay(function, delay));
        else
            CallAfterDelay(function, delay, Brain.instance);
    }

    /// <summary>Calls as soon as a condition holds, however long that takes.</summary>
    public static void CallAfterCondition(Action? function, Func<bool> condition) =>
        CallAfterCondition(function, condition, Brain.instance);

    /// <summary>Calls as soon as a condition holds, while the caller is there.</summary>
    public static void CallAfterCondition(Action? function, Func<bool> condition, Component? caller)
    {
        if (function != null && caller.Exists()) caller.StartRoutine(Brain.CallAfterCondition(function, condition));
    }
}
