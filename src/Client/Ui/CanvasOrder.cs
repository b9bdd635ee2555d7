namespace Vorn.Tiel.UI;

/// <summary>What lies in front of what. Windows lie on the canvas of their scene.</summary>
public static class CanvasOrder
{
    public const int Scene = 0;
    public const int Windows = 100;
    public const int Tooltips = 200;
    public const int Toasts = 300;

    /// <summary>A request that fails during a lock asks through a popup whether to try again.</summary>
    public const int ScreenLock = 400;
    public const int SystemPopup = 500;
    public const int SystemMessage = 600;
}
