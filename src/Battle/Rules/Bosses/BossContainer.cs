namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>Leaves an item to the player on whose road it dies. On a race track the partner finds one too.</summary>
public sealed class BossContainer(MobData mobData) : ISpecialMob
{
    private IRuleController? rule;
    private PlayerData? player;

    public bool IsImmortal => false;

    /// <summary>Any item that belongs to the wave, by weight; 0 for none.</summary>
    public static int RandomSelectUsable(int currentWave, ManagedRandom random)
    {
        var total = Tables.Usable.Where(row => CanDrop(row, currentWave)).Sum(row => row.weight);
        if (total <= 0)
            return 0;

        var drawn = random.Next(0, total);
        return Tables.Usable.First(row => CanDrop(row, currentWave) && (drawn -= row.weight) <= 0).id_usable;
    }

    public static bool CanDrop(tc_usable tcUsable, int currentWave) =>
        currentWave >= tcUsable.wave_min && (tcUsable.wave_max == 0 || currentWave < tcUsable.wave_max);

    public void Update(int currentTick) { }

    public void SetHostData(IRuleController rule, PlayerData player)
    {
        this.rule = rule;
        this.player = player;
    }

    public void HandleSchedule(ScheduleLocalData schedule) { }

    public bool CanMove(int currentTick) => true;

    public bool GetRenderPos(int currentTick, out int pos)
    {
        pos = mobData.Pos;
        return false;
    }

    public long GetOverrideHeal(long heal) => heal;

    public void OnDie(int currentTick)
    {
        if (!mobData.IsHostMode())
            return;

        DropFor(player!, currentTick);
        if (rule!.GameMode.ToRuleType() == RuleType.Racetrack)
            DropFor(rule.GetOpPlayer(player!.IdUser) ?? throw new LogicException("협동 플레이어를 찾을 수 없음", -75325), currentTick);
    }

    private void DropFor(PlayerData finder, int currentTick)
    {
        if (RandomSelectUsable(rule!.CurrentWave, rule.GetHostRandom()) is > 0 and var idUsable)
            finder.World.SetUsable(currentTick, idUsable, 1);
    }
}
