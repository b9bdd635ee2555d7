namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using global::System.Collections.Generic;
using Vorn.Tiel.Platform;

/// <summary>How the next one is chosen.</summary>
public enum SelectLogic
{
    Ordered = 0,
    Random = 1,
    RandomNotSame = 2,
}

/// <summary>Hands out one of several things, the same until it is told to go on.</summary>
public class LogicPool<T>
    where T : class
{
    private int curIndex = -1;
    private int lastIndex = -1;

    public SelectLogic SelectLogic { get; init; }

    public List<T> Pool { get; init; } = [];

    /// <summary>None when there are none.</summary>
    public T? Get()
    {
        if (Pool.Count == 0)
            return null;

        if (curIndex < 0)
            curIndex = lastIndex = Choose();
        return Pool[curIndex];
    }

    public void Next() => curIndex = -1;

    public void Reset() => curIndex = lastIndex = -1;

    private int Choose() =>
        SelectLogic switch
        {
            _ when Pool.Count == 1 => 0,
            SelectLogic.Ordered => (lastIndex + 1) % Pool.Count,
            SelectLogic.Random => Random.Shared.Next(Pool.Count),
            SelectLogic.RandomNotSame when lastIndex < 0 => Random.Shared.Next(Pool.Count),
            SelectLogic.RandomNotSame => (lastIndex + 1 + Random.Shared.Next(Pool.Count - 1)) % Pool.Count,
            _ => throw new ArgumentOutOfRangeException(nameof(SelectLogic), SelectLogic, null),
        };
}

/// <summary>Hands out points of a model.</summary>
public sealed class LogicNodePool : LogicPool<SceneObject>;
