namespace Vorn.Tiel.HostRender;

/// <summary>Something that happened in the battle as it is shown. Events are small values.</summary>
public interface IHREvent
{
    int Tick { get; }
}
