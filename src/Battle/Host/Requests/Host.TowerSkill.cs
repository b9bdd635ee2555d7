namespace Vorn.Tiel.Host.Host;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>The tower's skill: paid in mana, or free once a rune has filled the tower's gauge.</summary>
public sealed partial class Host
{
    private const int FullGauge = 10000;

    private void UseTowerSkill(int idUser, RequestTowerSkill message)
    {
        var player = GetActingPlayer(idUser, -75074, -75385);
        var tower = player.World.Tower;
        var cost = tower.NextTowerSkillCost;
        var free =
            tower.ConstCard is { } card
            && card.TowerSkill.TowerGaugeType.HasFlag(TowerGaugeType.FreeSkillWithRune)
            && tower.TowerGauge >= FullGauge;
        if (!free && player.World.Mana < cost)
            throw new LogicException("마나 부족", -75075);
        if (shared.Tick < tower.SkillActiveTick)
            throw new LogicException("쿨타임이 끝나지 않음", -75082);
        if (tower.IsSilence(shared.Tick))
            throw new LogicException("타워 스킬 Silence 상태임", -75027);
        if (!gameRule.UseTowerSkill(idUser, tower, message.Arg1))
            return;

        var record = tower.GetSyncData();
        if (free)
        {
            record.TowerGauge = 0;
        }
        else
        {
            PayMana(player, cost);
            tower.RaiseSkillCost();
        }

        record.SkillActiveTick = shared.Tick + tower.CoolTime;
    }
}
