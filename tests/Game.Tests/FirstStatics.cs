using System.Reflection;
using System.Runtime.CompilerServices;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>Has the statics noted before a test changes one, so that all runs start alike.</summary>
internal static class FirstStatics
{
    [ModuleInitializer]
    internal static void Note()
    {
        // started by itself, this program runs no test (SavingProcess)
        if (Assembly.GetEntryAssembly() != typeof(FirstStatics).Assembly)
            // the first call only notes them
            Statics.Reset(typeof(World).Assembly, typeof(SlotMachineModel).Assembly);
    }
}
