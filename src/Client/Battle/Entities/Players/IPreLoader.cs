namespace Vorn.Tiel.HostRender.Entity;

using global::System.Threading.Tasks;

/// <summary>Has objects to make before the battle begins.</summary>
public interface IPreLoader
{
    Task PreLoad();
}
