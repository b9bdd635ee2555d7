namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>What only the window about a card needs: the card that it shows, and the levels at which it is looked at.</summary>
public sealed class WindowCardInfoContext : HierarchyContext
{
    private Context? context;

    public override Context GetContext() => context ??= Create();

    protected override void OnDestroy() => context?.Destroy();

    private static Context Create()
    {
        var contexts = Stage.Current.Contexts;
        var context = contexts.CreateLocal().LinkTo(contexts.Current!.Name!);
        context.Register<IWindowCardInfoPresenterModel, WindowCardInfoPresenterModel>();
        context.Register<AttributePresenterModelManager>();
        context.Register<AttributeExpression>();
        return context;
    }
}
