namespace Vorn.Tiel;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// Wakes first in every scene: makes sure that the application's services exist, then sets up the scene's own, before any
/// other component asks for one.
/// </summary>
public sealed class BootStrap : Component, IWakesFirst
{
    public const string DefaultContext = "default";

    [Part]
    private ContextInitiatorBase? defaultContextInitiator;

    [Part]
    private ContextInitiatorBase[] contextInitiator = [];

    public BootStrap() { }

    /// <param name="defaultContextInitiator">Fills the application's context when this scene is the first to need it.</param>
    /// <param name="contextInitiator">Those of the scene, in their order.</param>
    public BootStrap(ContextInitiatorBase? defaultContextInitiator, params ContextInitiatorBase[] contextInitiator) =>
        (this.defaultContextInitiator, this.contextInitiator) = (defaultContextInitiator, contextInitiator);

    protected override void OnWake()
    {
        var context = Stage.Contexts.Find(DefaultContext);
        if (context is null)
        {
            context = Stage.Contexts.Create(DefaultContext);
            defaultContextInitiator?.InitiateContext(context);
        }

        foreach (var initiator in contextInitiator)
            initiator.InitiateContext(context);
    }
}
