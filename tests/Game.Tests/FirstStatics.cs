using System.Reflection;
using System.Runtime.CompilerServices;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>Has the statics noted before any test changes one, so that runs start alike whichever test is first.</summary>
internal static class FirstStatics
{
    [ModuleInitializer]
    internal static void Note()
    {
        // started by itself, this program runs no test
        if (Assembly.GetEntryAssembly() != typeof(FirstStatics).Assembly)
            Statics.Reset(typeof(World).Assembly, typeof(SlotMachineModel).Assembly);
    }
}
