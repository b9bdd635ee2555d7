namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>What a combination sets off beyond the new unit.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>Runs the action of the target's card. Some effects fire it without a source unit.</summary>
    public virtual bool CombineAction(int idUser, UnitData? srcUnit, UnitData tgtUnit, int combineCompleteTick) =>
        throw new NotImplementedException();

    /// <summary>A rune kills a unit of the opponent, where there is one.</summary>
    public virtual bool RuneHeadShot(
        int idUser,
        UnitData tgtUnit,
        TargetSelectType targetSelectType,
        int idProj,
        int shotDelay,
        int projDuration
    ) => true;

    /// <summary>The mobs that the action reaches.</summary>
    protected virtual MobSelector GetCombineActionMobSelector(PlayerData player) => new(player.World.Road);

    protected virtual ChangeLineStarsResult ProcessChangeLineStars(
        int playerId,
        UnitData srcUnit,
        ConstCard.CombineActionMeta combineAction,
        int axis,
        int srcIndex,
        List<int> excludeCellIndices
    ) => throw new NotImplementedException();

    /// <summary>A unit begins its card's skill; what it does beyond the board's own part needs an opponent.</summary>
    protected virtual void OnUnitCardSkillBegin(int idUser, UnitData unit) { }

    protected virtual void OnBoardHandleScheduleMessage(int idUser, BoardData board, HostMsgType type, IMessage message) { }
}
