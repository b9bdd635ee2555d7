namespace Vorn.Tiel.HostRender.Utility;

using Vorn.Tiel.Platform;

/// <summary>The log of the battle's views. Lines go on as they are; callers put a code and a bar first where there is one.</summary>
public static class HrLogger
{
    public static void d(string message) => Log.Debug(message);

    public static void w(string message) => Log.Warning(message);

    public static void e(string message) => Log.Error(message);
}
