namespace Vorn.Tiel.HostRender.Entity;

using Vorn.Tiel.HostRender.System;

/// <summary>The view of one thing of the battle.</summary>
public interface IHREntity : IHRBase, IHREventListener
{
    /// <summary>A user, a card, a cell, a mob: what it numbers depends on the thing.</summary>
    int Id { get; }

    FactionType Faction { get; }

    bool IsRunning { get; }

    void Setup(FactionType factionType, int id);

    /// <summary>Once a frame while the battle plays. Whoever owns the entity calls it; it may come before the begin.</summary>
    void Tick(int tick);

    void AddController(IHRController controller);

    /// <summary>The first controller of this kind, or none.</summary>
    T? GetController<T>()
        where T : class;

    /// <summary>Hears of such events and messages from now on, and hands them to its controllers. Needs a battle that is shown.</summary>
    void RegisterEvent<T>();

    void UnregisterEvent<T>();
}
