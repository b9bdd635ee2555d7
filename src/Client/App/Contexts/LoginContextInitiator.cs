namespace Vorn.Tiel;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Makes what the login needs.</summary>
public sealed class LoginContextInitiator : ContextInitiatorBase
{
    private SceneWindows? windows;

    /// <summary>Where the scene's windows lie.</summary>
    public Transform UIRoot { get; init; } = null!;

    public override void InitiateContext(Context defaultContext)
    {
        var context = Stage.Contexts.Create("login").LinkTo(defaultContext.Name!);
        windows = new SceneWindows(context, UIRoot);
        context.Register<ILoginSceneProcessor, LoginSceneProcessor>();
        windows.HandOver();
        Log.Info("Login Context Initialize Complete.");
    }

    protected override void OnDestroy() => windows?.End();
}
