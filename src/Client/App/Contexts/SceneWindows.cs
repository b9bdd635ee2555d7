namespace Vorn.Tiel;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>The windows of one scene. Services that outlive scenes open theirs among them.</summary>
internal sealed class SceneWindows
{
    private readonly Context context;
    private RootCanvasPresenterFactoryContainerModel? holder;

    public SceneWindows(Context context, Transform root)
    {
        this.context = context;
        context.RegisterInstance(new UIRoot(root, false));
        context.Register<RootCanvasPresenterFactory>();
    }

    public void HandOver()
    {
        holder = context.CreateNow<RootCanvasPresenterFactoryContainerModel>();
        holder.Register(context.CreateNow<RootCanvasPresenterFactory>());
    }

    /// <summary>Ends them with their context.</summary>
    public void End()
    {
        holder?.Unregister();
        holder = null;
        context.Destroy();
    }
}
