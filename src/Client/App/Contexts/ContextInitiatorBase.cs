namespace Vorn.Tiel;

using Vorn.Tiel.Platform;

/// <summary>Fills the application's context, or makes one of its own below it for a scene.</summary>
public abstract class ContextInitiatorBase : Component
{
    public abstract void InitiateContext(Context defaultContext);
}
