namespace Vorn.Tiel.Model;

using Vorn.Tiel.UI;

/// <summary>Knows the window factory of the current scene, for services that outlive scenes.</summary>
public sealed class RootCanvasPresenterFactoryContainerModel : ModelBase
{
    public RootCanvasPresenterFactory? LocalRootCanvasPresenterFactory { get; private set; }

    public void Register(RootCanvasPresenterFactory factory) => LocalRootCanvasPresenterFactory = factory;

    public void Unregister() => LocalRootCanvasPresenterFactory = null;

    protected override void OnDispose() => Unregister();
}
