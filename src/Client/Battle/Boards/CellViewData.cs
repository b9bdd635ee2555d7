namespace Vorn.Tiel.HostRender.Entity;

using Vorn.Tiel.Platform;

/// <summary>A cell as an object of the scene: it takes touches and carries the unit.</summary>
public class CellViewData : Component
{
    /// <summary>Where the unit stands.</summary>
    public Transform Node { get; set; } = null!;

    /// <summary>Set while a tutorial wants the cell left alone.</summary>
    public bool DisableTouch { get; set; }

    public bool Targetable { get; set; }
}
