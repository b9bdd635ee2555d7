namespace Vorn.Tiel.Http;

using System.Threading.Tasks;
using Vorn.Tiel.Texts;

/// <summary>Ends the game as it stands and begins anew at the login.</summary>
/// <remarks>One failure may ask for it twice. Only the first call counts until the game has begun anew.</remarks>
public interface IShutDownHandler
{
    Task DoShutDownWithNoMessage();
    Task DoShutDownWithSid(string sid);
    Task DoShutDownWithDefaultMessage();
    Task DoShutDown(TextSetter.Setter? setter);
}
