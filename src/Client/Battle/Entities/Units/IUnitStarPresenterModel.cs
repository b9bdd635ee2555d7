namespace Vorn.Tiel.HostRender.Entity;

using global::System.Numerics;
using R3;
using Vorn.CommonData.Enum;

/// <summary>Knows where texts over it belong.</summary>
public interface IFloatingUIAttachable
{
    Vector3 FloatingUIOffset { get; }
}

/// <summary>Hears of the battle's end.</summary>
public interface IGameEndListener
{
    void OnGameEnd(RuleType ruleType, bool win);
}

/// <summary>The stars over a unit.</summary>
public interface IUnitStarPresenterModel
{
    int Star { get; }
    ReadOnlyReactiveProperty<bool> CombineDarken { get; }
    ReadOnlyReactiveProperty<bool> Visible { get; }

    /// <summary>The stars are others, or stand elsewhere.</summary>
    Observable<R3.Unit> Refresh { get; }
}
