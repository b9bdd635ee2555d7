namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Threading;
using Vorn.Tiel.CommonPacket.PacketData.Utils;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Server;

/// <summary>
/// Compiles what the main screen and battles run beside the first frames, so that no player waits for code that runs for the first time,
/// and none of a battle's own frames does.
/// </summary>
internal static class CodePreparation
{
    private const BindingFlags Own =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    /// <summary>Namespaces by their beginnings, what is needed first before the rest.</summary>
    private static readonly (Assembly Assembly, string Names)[] Battles =
    [
        (typeof(HRMain).Assembly, "Vorn.Tiel.HostRender"),
        (typeof(HRMain).Assembly, "Vorn.Tiel.Effects"),
        (typeof(BaseGameRule).Assembly, "Vorn.Tiel.Host.Game"),
        (typeof(BaseGameRule).Assembly, "Vorn.Tiel.Host.ConstTable"),
        (typeof(BaseGameRule).Assembly, "Vorn.Tiel.Host.SyncData"),
        (typeof(BaseGameRule).Assembly, "Vorn.Tiel.Host.AI"),
        (typeof(BaseGameRule).Assembly, "Vorn.Tiel.Host"), // what runs the battle on the server's side
        (typeof(HRMain).Assembly, "Vorn.Tiel.ClientNetwork"),
        (typeof(HRMain).Assembly, "Vorn.Tiel.FX"),
        (typeof(PacketDataUtils).Assembly, "Vorn.Tiel.CommonPacket"),
        (typeof(GameServer).Assembly, "Vorn.Tiel.Server"),
    ];

    /// <inheritdoc cref="Battles"/>
    private static readonly (Assembly Assembly, string Names)[] MainScreen =
    [
        (typeof(HRMain).Assembly, "Vorn.Tiel.Http"),
        (typeof(HRMain).Assembly, "Vorn.Tiel.ApiServerResponseMap"),
        (typeof(HRMain).Assembly, "Vorn.Tiel.Model"),
    ];

    public static void Begin()
    {
        new Thread(static () => Prepare(MainScreen, "home")) { IsBackground = true, Name = "compile main screen" }.Start();
        new Thread(static () => Prepare(Battles, "battle")) { IsBackground = true, Name = "compile battles" }.Start();
    }

    /// <param name="layouts">The folder of the layouts that show it.</param>
    private static void Prepare((Assembly Assembly, string Names)[] parts, string layouts)
    {
        try
        {
            foreach (var (assembly, names) in parts)
            foreach (var type in assembly.GetTypes())
                if (type.Namespace?.StartsWith(names, StringComparison.Ordinal) == true)
                    Prepare(type);

            RuntimeHelpers.RunClassConstructor(typeof(PacketDataUtils).TypeHandle); // reads what all messages look like
            var shown = ReadNames(Path.Combine(AppContext.BaseDirectory, "content", "layouts", layouts));
            foreach (var type in typeof(HRMain).Assembly.GetTypes())
                if (shown.Contains((type.DeclaringType ?? type).Name))
                    Prepare(type);
        }
        catch (Exception e)
        {
            Log.Debug($"What is left is compiled when it runs: {e.Message}");
        }
    }

    /// <summary>What the layouts of a folder name: the classes that they show among them.</summary>
    private static HashSet<string> ReadNames(string folder) =>
        [.. Directory.EnumerateFiles(folder).SelectMany(static f => File.ReadAllText(f).Split([' ', ':', '\r', '\n']))];

    private static void Prepare(Type type)
    {
        if (type.ContainsGenericParameters || typeof(Delegate).IsAssignableFrom(type))
            return;

        foreach (var method in type.GetMethods(Own))
            if (!method.IsAbstract && !method.ContainsGenericParameters)
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
        foreach (var constructor in type.GetConstructors(Own))
            RuntimeHelpers.PrepareMethod(constructor.MethodHandle);
    }
}
