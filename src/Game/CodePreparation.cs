namespace Vorn.Tiel;

using System;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Threading;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>
/// Compiles what battles run beside the first frames, so that none of a battle's own frames has to wait for code that runs for the first
/// time.
/// </summary>
internal static class CodePreparation
{
    private const BindingFlags Own =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    /// <summary>Namespaces by their beginnings, what is needed first before the rest.</summary>
    private static readonly (Assembly Assembly, string Names)[] Parts =
    [
        (typeof(HRMain).Assembly, "Vorn.Tiel.HostRender"),
        (typeof(BaseGameRule).Assembly, "Vorn.Tiel.Host.Game"),
        (typeof(HRMain).Assembly, "Vorn.Tiel.UI"),
    ];

    public static void Begin() => new Thread(Prepare) { IsBackground = true, Name = "compile" }.Start();

    private static void Prepare()
    {
        try
        {
            foreach (var (assembly, names) in Parts)
                Prepare(assembly, names);
        }
        catch (Exception e)
        {
            Log.Debug($"What is left is compiled when it runs: {e.Message}");
        }
    }

    private static void Prepare(Assembly assembly, string names)
    {
        foreach (var type in assembly.GetTypes())
        {
            if (
                type.ContainsGenericParameters
                || typeof(Delegate).IsAssignableFrom(type)
                || type.Namespace?.StartsWith(names, StringComparison.Ordinal) != true
            )
                continue;

            foreach (var method in type.GetMethods(Own))
                if (!method.IsAbstract && !method.ContainsGenericParameters)
                    RuntimeHelpers.PrepareMethod(method.MethodHandle);
            foreach (var constructor in type.GetConstructors(Own))
                RuntimeHelpers.PrepareMethod(constructor.MethodHandle);
        }
    }
}
