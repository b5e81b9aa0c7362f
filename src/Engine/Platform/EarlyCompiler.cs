using System.Reflection;
using System.Runtime.CompilerServices;

namespace Quillmarsh.Engine;

/// <summary>Compiles methods on a spare core before they are first called, so that no frame waits for the compiler.</summary>
public static class EarlyCompiler
{
    private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    public static void Start(params Assembly[] assemblies) => new Thread(() => Compile(assemblies)) { IsBackground = true, Name = "early compiler" }.Start();

    private static void Compile(Assembly[] assemblies)
    {
        foreach (var type in assemblies.SelectMany(assembly => assembly.GetTypes()).Where(type => !type.ContainsGenericParameters))
            foreach (var method in type.GetMethods(Declared))
                if (method is { IsAbstract: false, ContainsGenericParameters: false } && method.GetMethodBody() != null)
                    RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
