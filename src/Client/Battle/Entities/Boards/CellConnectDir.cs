namespace Vorn.Tiel.HostRender.Entity;

/// <summary>Where a neighbouring cell lies.</summary>
public enum CellConnectDir
{
    /// <summary>Towards row 0.</summary>
    Front = 0,
    Back = 1,

    /// <summary>Towards column 0.</summary>
    Left = 2,
    Right = 3,
}
