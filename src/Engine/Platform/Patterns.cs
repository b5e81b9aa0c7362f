using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quillmarsh.Engine;

/// <summary>Generated regular expressions are long methods, which the runtime compiles in the frame that first uses them.</summary>
public static class Patterns
{
    private const string Generated = "System.Text.RegularExpressions.Generated";
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Has an assembly's patterns compiled on another thread, ahead of their use.</summary>
    public static void CompileAhead(Assembly assembly) => Task.Run(() =>
    {
        foreach (var type in assembly.GetTypes().Where(type => type.Namespace == Generated))
        {
            RuntimeHelpers.RunClassConstructor(type.TypeHandle);
            foreach (var method in type.GetMethods(Own))
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    });
}
