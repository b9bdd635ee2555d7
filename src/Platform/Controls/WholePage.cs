namespace Vorn.Tiel.Platform;

/// <summary>Lies on a page that covers the bars, too, so that nothing there can be seen.</summary>
public sealed class WholePage : Component;
