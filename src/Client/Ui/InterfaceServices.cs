namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>What every window may ask for, on canvases that outlive scenes.</summary>
public static class InterfaceServices
{
    /// <summary>Registers all of it in the application's context. Their layouts must be among the stage's assets.</summary>
    public static void AddTo(Context context, IAssetPreload? preloadAssetContainer = null)
    {
        var sprites = new SpriteAssetContainer(InterfaceAssets.SpriteLabel);
        sprites.Load().FireAndForget();
        context.RegisterInstance<ISpriteAssetContainer>(sprites);
        context.RegisterInstance(new PresenterTemplateContainer(preloadAssetContainer));

        var root = Stage.Current.Scenes.Kept.Add(Make("UI_Root"));
        context.RegisterInstance(new UIRoot(root.Transform, true));
        var screenLock = root.GetComponentInChildren<ClipScreenLock>()!;
        context.RegisterInstance<IScreenLock>(screenLock);
        context.Register<RootCanvasPresenterFactoryContainerModel>();
        context.Register<RootCanvasPresenterFactory>();
        context.RegisterInstance<IBackButtonProcessor>(new BackButtonProcessor(screenLock));

        RegisterRoot<ISystemMessage>(context, "System_Message_Root");
        RegisterRoot<ISystemPopup>(context, "System_Popup_Root").AddComponent(new LastingContext(context));
        RegisterRoot<INotiMessage>(context, "Noti_Message_Root");
        context.Register<TooltipManager>();
    }

    private static SceneObject RegisterRoot<T>(Context context, string key)
        where T : class
    {
        var root = Stage.Current.Scenes.Kept.Add(Make(key));
        context.RegisterInstance(root.GetComponent<T>()!, _ => root.Destroy());
        return root;
    }

    /// <summary>One of the roots that scenes put together themselves.</summary>
    internal static SceneObject Make(string key) => Stage.Current.Assets.LoadAsync<Template>(key).GetAwaiter().GetResult()!.Instantiate();
}
