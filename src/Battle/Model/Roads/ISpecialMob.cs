namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.GameRule;

/// <summary>The behaviour of a boss. It lives on host and clients; only the host gives it a rule to act on.</summary>
public interface ISpecialMob
{
    /// <summary>Every step, after the mob's buffs and before it walks.</summary>
    void Update(int currentTick);

    void OnDie(int currentTick);

    /// <summary>On the host, once the mob stands on its road.</summary>
    void SetHostData(IRuleController rule, PlayerData player);

    /// <summary>Every event planned for the mob, after the mob's own part.</summary>
    void HandleSchedule(ScheduleLocalData schedule);

    bool CanMove(int currentTick);

    /// <summary>Whether a view draws the mob at <paramref name="pos"/> and not where it walks.</summary>
    bool GetRenderPos(int currentTick, out int pos);

    /// <summary>What a heal is really worth.</summary>
    long GetOverrideHeal(long heal);

    /// <summary>No damage ends it, however high.</summary>
    bool IsImmortal { get; }
}
