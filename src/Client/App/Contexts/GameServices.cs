namespace Vorn.Tiel;

using Vorn.Tiel.FX;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>What every scene of the game may ask for, whether the player is on a server or not.</summary>
public static class GameServices
{
    public static void AddTo(Context context, UserFolder userFolder)
    {
        context.RegisterInstance(new SoundSystem(userFolder));
        InterfaceServices.AddTo(context);
        if (context.TryResolve<IUserStateModel>() is null)
            context.Register<IUserStateModel, UserStateModel>();
        context.Register<SceneParameterHolderModel>();
        context.Register<SceneProcessor>();
        context.Register<IShutDownStateModel, ShutDownStateModel>();
        if (context.TryResolve<IShutDownHandler>() is null)
            context.Register<IShutDownHandler, ShutDownProcessor>();
    }
}
