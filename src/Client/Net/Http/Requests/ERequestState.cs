namespace Vorn.Tiel.Http;

public enum ERequestState
{
    /// <summary>Waiting for its turn, or for an answer.</summary>
    Doing = 0,
    Complete = 1,
    Shutdown = 2,
}
