namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

public static class HREntityExtension
{
    public static T DisposeOnEnd<T>(this T disposable, IHRBase entity)
        where T : IDisposable
    {
        entity.AddToOnEnd(disposable);
        return disposable;
    }

    public static T DisposeOnDestroy<T>(this T disposable, IHRBase entity)
        where T : IDisposable
    {
        entity.AddToOnDestroy(disposable);
        return disposable;
    }

    public static IDisposable DisposeOnDisconnect<T>(this IDisposable disposable, IHRData<T> entity)
    {
        entity.DisposeOnDisconnect(disposable);
        return disposable;
    }

    /// <summary>Lets it hear of such events and messages, and hand them to its controllers, until the result is disposed.</summary>
    public static IDisposable Hear<T>(this IHREntity entity) => HREventSystem.Instance!.Register<T>(entity);

    /// <summary>Plans something. Entities without a time line plan nothing.</summary>
    public static void AddTimeLineEvent(this IHREntity entity, IHREntityEvent entityEvent) =>
        entity.GetController<HRTimeLineController>()?.AddEvent(entityEvent);

    /// <summary>Lets the entity step a predicted value from now on; one without such values ignores it.</summary>
    public static void AddSyncValue(this IHREntity entity, ISyncValue value) =>
        entity.GetController<HRSyncValueController>()?.AddSyncValue(value);

    /// <summary>A named point of the entity's model; the entity's own object when the model has none.</summary>
    public static SceneObject GetAnchorNode(this IHREntityBehaviour entity, AnchorType anchorType, int tag) =>
        entity.FindAnchors()?.GetNodeOrDefault(anchorType, tag) ?? entity.Object;

    public static SceneObject? GetAnchorRawNode(this IHREntityBehaviour entity, AnchorType anchorType, int tag) =>
        entity.FindAnchors()?.GetNode(anchorType, tag);

    /// <summary>Puts the parts of the model that hang on these points on another layer.</summary>
    public static void SetLayer(this IHREntityBehaviour entity, AnchorType anchorType, int layer) =>
        entity.FindAnchors()?.SetLayer(anchorType, layer);

    /// <summary>Whether it is one of the effects that only special runes have.</summary>
    public static bool IsSpecialRuneBuff(this RuneBuffKey buffKey) => (int)buffKey is >= 16 and <= 41 or >= 43 and <= 59;

    /// <summary>Whether a player's card has a rune with such an effect.</summary>
    public static bool HasSpecialRune(this WorldData world, int cardId)
    {
        if (world.CardRunes.TryGetValue(cardId, out var runes))
            foreach (var key in runes.Runes.Keys)
                if (((RuneBuffKey)key).IsSpecialRuneBuff())
                    return true;

        return false;
    }

    /// <summary>The entity's own object counts even while it is switched off: units change their layer before they appear.</summary>
    private static AnchorNode? FindAnchors(this IHREntityBehaviour entity)
    {
        var own = entity.Object;
        if (own.GetComponent<AnchorNode>() is { } anchors)
            return anchors;

        for (var i = 0; i < own.Transform.ChildCount; i++)
            if (own.Transform.GetChild(i).Object.GetComponentInChildren<AnchorNode>() is { } below)
                return below;

        return null;
    }
}
