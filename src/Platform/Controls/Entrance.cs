namespace Vorn.Tiel.Platform;

/// <summary>Slaps a window onto the page whenever it appears.</summary>
public sealed class Entrance : Component
{
    protected override void OnEnable() => Area.Play(Movement.Open);
}
