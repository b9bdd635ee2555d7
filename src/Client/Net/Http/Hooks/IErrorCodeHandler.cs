namespace Vorn.Tiel.Http;

using System.Threading.Tasks;

/// <summary>Tells the player what a server's answer means, if it means something to them.</summary>
public interface IErrorCodeHandler
{
    /// <summary>Gets the code of every request that ended, 0 for one that went well.</summary>
    Task<bool> HandleError(int code, bool handleUndefined);

    /// <summary>Whether the game can't go on after this code.</summary>
    bool IsFatal(int code);
}
