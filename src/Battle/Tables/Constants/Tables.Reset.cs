namespace Vorn.Tiel.Host.ConstTable;

using System;

public static partial class Tables
{
    /// <summary>Whoever keeps something built from tables drops it here.</summary>
    internal static event Action? Replacing;

    static partial void ResetConstants()
    {
        Replacing?.Invoke();
        ConstSummary.Reset();
        ConstCommon.Init();
    }
}
