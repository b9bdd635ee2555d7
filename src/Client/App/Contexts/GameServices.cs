namespace Vorn.Tiel;

using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>What every scene of the game may ask for, whether the player is on a server or not.</summary>
public static class GameServices
{
    public static void AddTo(Context context)
    {
        InterfaceServices.AddTo(context);
        if (context.TryResolve<ISpriteAssetContainer>() is null)
            context.Register<ISpriteAssetContainer, SignSprites>();
        if (context.TryResolve<IUserStateModel>() is null)
            context.Register<IUserStateModel, UserStateModel>();
        context.Register<SceneParameterHolderModel>();
        context.Register<SceneProcessor>();
        context.Register<IShutDownStateModel, ShutDownStateModel>();
        if (context.TryResolve<IShutDownHandler>() is null)
            context.Register<IShutDownHandler, ShutDownProcessor>();
    }
}
