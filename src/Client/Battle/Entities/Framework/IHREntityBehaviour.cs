namespace Vorn.Tiel.HostRender.Entity;

using R3;
using Vorn.Tiel.Platform;

/// <summary>An entity that has an object in the scene.</summary>
public interface IHREntityBehaviour : IHREntity
{
    Observable<HREntityEndEvent> OnEndEvent { get; }

    SceneObject Object { get; }
}

/// <param name="Id">The entity's number when it ended.</param>
public readonly record struct HREntityEndEvent(int Id, IHREntityBehaviour Behaviour);
