namespace Vorn.Tiel.Host.Host;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>What developers and tutorials may ask of a battle.</summary>
public sealed partial class Host
{
    private const int SilenceDelay = 400;

    /// <returns>Whether it was such a request, applied or not. With cheats off, whatever no player may ask counts as one.</returns>
    private bool ProcessCheat(RequestMessage request)
    {
        if (!AvailableCheat)
        {
            HostLogger.LogError(
                LogLevel.Error,
                -75401,
                $"치트 사용 시도[{gameData.IdBattle}, {request.SenderId}]: {request.Type} {request.Message}"
            );
            return true;
        }

        switch (request.Message)
        {
            case RequestCheatCombineProj message:
                CheatCombineProj(GetPlayer(message.TargetIdUser, -75005), message);
                break;
            case RequestCheatCreateMob message:
                CheatCreateMob(GetPlayer(message.TargetIdUser, -75005), message);
                break;
            case RequestCheatMana message:
                GetPlayer(message.TargetIdUser, -75005).World.GetSyncData().Mana += message.ManaDiff;
                recordManager.Get(message.TargetIdUser).mana_total += message.ManaDiff;
                break;
            case RequestCheatProcessWave message:
                gameRule.ProcessWave = message.Process > 0;
                break;
            case RequestCheatSilence message:
                CheatSilence(GetPlayer(message.TargetIdUser, -75005).World.Tower.GetSyncData(), message.DurationTick);
                break;
            case RequestCheatSummonCard message:
                var player = GetPlayer(message.TargetIdUser, -75005);
                CheatSummonCard(player, message.CellIndex, message.IdCard, message.Star, message.UseCost != 0);
                break;
            case RequestCheatTowerHp message:
                GetPlayer(message.TargetIdUser, -75005).World.Tower.GetSyncData().Hp += message.TowerHpDiff;
                break;
            case RequestCheatUsable message:
                GetPlayer(message.TargetIdUser, -75005).World.SetUsable(shared.Tick, message.IdUsable, 1);
                break;
            case RequestCheatWin:
                gameRule.EndGame(request.SenderId, 0);
                break;
            default:
                return false;
        }

        HostLogger.LogError(LogLevel.Info, -75256, $"치트 사용: {request.Type} {request.Message}");
        return true;
    }

    private void CheatSummonCard(PlayerData player, int cellIndex, int idCard, int star, bool useCost)
    {
        var world = player.World;
        if (world.Board.GetCells(cellIndex) is not { } unit)
            throw new LogicException("유효하지 않은 cell index", -75063);
        if (!unit.IsEmpty())
            throw new LogicException("cell이 비어 있지 않음", -75057);
        if (!player.Deck.IsValidCard(idCard))
            throw new LogicException($"deck 에 없는 card (id_card: {idCard})", -75058);
        if (star is < 1 or > UnitData.MaxStar)
            throw new LogicException($"star 값 초과 (star: {star})", -75059);
        if (useCost && world.Mana < world.NextCardCost)
            throw new LogicException($"마나 코스트 부족 (current mana: {world.Mana}, require mana: {world.NextCardCost})", -75194);

        SummonCard(player, cellIndex, idCard, star, useCost);
    }

    /// <summary>Shoots at one unit as the opponent would, or, for cell 0, at all of them.</summary>
    private void CheatCombineProj(PlayerData player, RequestCheatCombineProj message)
    {
        var card =
            ConstLookup.Card(gameData.RuleType, message.IdCard, message.Lv, message.Star, message.Power)
            ?? throw new LogicException("카드 확인 불가", -75017);
        foreach (var unit in player.World.Board.GetUnitEnumerable())
        {
            if (message.CellIndex == 0 ? unit.IdCard != 0 : unit.CellIndex == message.CellIndex)
                player.World.PushHostProjectile(
                    0,
                    true,
                    unit.CellIndex,
                    LastLogicTick,
                    1000,
                    0,
                    player.Team,
                    card.CombineAction.Projectile
                );
        }
    }

    private void CheatCreateMob(PlayerData player, RequestCheatCreateMob message)
    {
        var wave = message.Wave < 1 ? gameRule.CurrentWave : message.Wave;
        var tick = shared.Tick + message.DelayTick + 500;
        var type = (MobCreateType)message.MobCreateType;
        if (
            GameRuleHelper.CreateMobSyncData(gameData.GameMode, message.IdMob, wave, gameRule.IdBand, tick, type)
            is not var (record, constMob)
        )
            return;

        record.Pos = (int)(gameRule.RoadDistance * (long)Math.Clamp(message.PlacePercent, 0, 100) / 100);
        gameRule.AddMob(player, record, constMob, false, 0);
    }

    /// <summary>A running silence is extended, never shortened.</summary>
    private void CheatSilence(TowerSyncData tower, int duration)
    {
        var beginTick = shared.Tick + SilenceDelay;
        if (tower.InactiveSkillTickEnd < beginTick)
            tower.InactiveSkillTickBegin = beginTick;
        tower.InactiveSkillTickEnd = Math.Max(tower.InactiveSkillTickEnd, beginTick + duration);
    }
}
