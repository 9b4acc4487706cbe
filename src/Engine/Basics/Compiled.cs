using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// The runtime translates each method when it is first called, which takes a third of the first opening of a window.
/// What is translated beside the game, nobody waits for.
/// </summary>
public static class Compiled
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>All methods of an assembly and of the engine, some thousands within a second or two.</summary>
    public static Thread Ahead(Assembly code)
    {
        Thread beside = new(() =>
        {
            Courtesy.GiveWay();
            foreach (var type in new[] { code, typeof(Compiled).Assembly }.SelectMany(part => part.GetTypes()).Where(type => !type.ContainsGenericParameters))
                foreach (var method in type.GetMembers(Own).OfType<MethodBase>().Where(method => !method.IsAbstract && !method.ContainsGenericParameters))
                    Translate(method);
        })
        { IsBackground = true };
        beside.Start();
        return beside;
    }

    static void Translate(MethodBase method)
    {
        try { RuntimeHelpers.PrepareMethod(method.MethodHandle); }
        catch (Exception) { } // what can't be translated here says so to whoever calls it
    }
}
