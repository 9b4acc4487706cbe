using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Compiles methods ahead of their first call, on another thread. Otherwise the runtime compiles each one when it is first called, which delays every screen
/// that opens for the first time.
/// </summary>
public static class JitWarmUp
{
    const BindingFlags DeclaredMembers = BindingFlags.DeclaredOnly
        | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Compiles all methods of an assembly and of the engine, some thousands within a second or two.</summary>
    public static Thread CompileAll(Assembly code)
    {
        Thread thread = new(() =>
        {
            LowPriority.ApplyToThread();
            Assembly[] assemblies = [code, typeof(JitWarmUp).Assembly];
            foreach (var type in assemblies.SelectMany(assembly => assembly.GetTypes()).Where(type => !type.ContainsGenericParameters))
                foreach (var method in type.GetMembers(DeclaredMembers).OfType<MethodBase>())
                    if (!method.IsAbstract && !method.ContainsGenericParameters)
                        Compile(method);
        })
        { IsBackground = true };
        thread.Start();
        return thread;
    }

    static void Compile(MethodBase method)
    {
        try { RuntimeHelpers.PrepareMethod(method.MethodHandle); }
        catch (Exception) { } // a method that can't be compiled throws when it is called, if it ever is
    }
}
