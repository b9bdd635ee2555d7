namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Combinations that reach the opponent: mobs, lost mana, shots at units and lines that run on into the other board.</summary>
public abstract partial class MultiGameRule
{
    public override bool CombineAction(int idUser, UnitData? srcUnit, UnitData tgtUnit, int combineCompleteTick) =>
        throw new NotImplementedException();

    public override bool RuneHeadShot(
        int idUser,
        UnitData tgtUnit,
        TargetSelectType targetSelectType,
        int idProj,
        int shotDelay,
        int projDuration
    ) => throw new NotImplementedException();

    protected override ChangeLineStarsResult ProcessChangeLineStars(
        int playerId,
        UnitData srcUnit,
        ConstCard.CombineActionMeta combineAction,
        int axis,
        int srcIndex,
        List<int> excludeCellIndices
    ) => throw new NotImplementedException();

    /// <summary>Lands presenters.</summary>
    protected override void OnBoardHandleScheduleMessage(int idUser, BoardData board, HostMsgType type, IMessage message)
    {
        if (type == HostMsgType.ScheduleSummonPresenter)
            throw new NotImplementedException();
    }

    /// <summary>Shoots at units of either board.</summary>
    /// <returns>How many projectiles flew.</returns>
    private int CombineAction_ShootHostProj(
        int idUser,
        UnitData? srcUnit,
        UnitData tgtUnit,
        ConstCard.CombineActionMeta combineAction,
        int targetCount
    ) => throw new NotImplementedException();
}
