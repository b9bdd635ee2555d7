namespace Vorn.Tiel.HostRender.Entity;

using global::System.Numerics;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Says how fast its model moves.</summary>
public interface IHasAnimatorSpeed
{
    ReadOnlyReactiveProperty<float> Speed { get; }
}

/// <summary>Plans a mob's arrival.</summary>
public interface ISpawnTimeLine
{
    void SetupTimeLine(MobData data);
}

/// <summary>Plans a boss's skill.</summary>
public interface ISkillTimeLine
{
    void SetupTimeLine(MobData data, int beginTick, int endTick, int skillTick);
}

/// <summary>Whether the bar of hit points waits for the arrival.</summary>
public interface IMobHpBarLockUpdate
{
    bool Lock { get; }
}

public interface IBombExplosionObserver
{
    void OnBombExplosion(Vector3 position, int damage, int radius);
}

/// <summary>Hears what the logic of a special mob tells.</summary>
public interface ISpecialMobEventObserver
{
    void OnEvent(ISpecialMob? specialMob, SpecialMobEvent specialEvent, int eventTick, int arg1, int arg2);
}
