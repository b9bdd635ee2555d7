namespace Vorn.Tiel.Http;

using System.Threading.Tasks;

/// <summary>Shows that the game waits for a server, and keeps the player from touching anything meanwhile.</summary>
public interface INetworkIndicator
{
    Task Lock(bool showIndicator, bool lockInput);
    void UnLock();
}
