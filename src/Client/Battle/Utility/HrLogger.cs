namespace Vorn.Tiel.HostRender.Utility;

using global::System;
using Vorn.Tiel.Platform;

/// <summary>The log of the battle's views. Lines go on as they are; callers put a code and a bar first where there is one.</summary>
public static class HrLogger
{
    public static void d(string message) => Log.Debug(message);

    public static void w(string message) => Log.Warning(message);

    public static void e(string message) => Log.Error(message);

    /// <summary>Runs what must not end the battle: a failure is logged under a number, and that is all.</summary>
    public static void Guard<T>(int code, T with, Action<T> act)
    {
        try
        {
            act(with);
        }
        catch (Exception failure)
        {
            e($"{code}|{failure}");
        }
    }
}
