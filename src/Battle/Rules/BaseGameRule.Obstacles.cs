namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;

/// <summary>Mines, walls and areas on the road, and mobs that are pushed along it.</summary>
public abstract partial class BaseGameRule
{
    protected void ProcessObstacle(PlayerData player, MobSelector mobSelector, int currentTick)
    {
        if (player.World.Road.GetObstacleLocalDataEnumerable().Length > 0)
            throw new NotImplementedException();
    }

    protected void ProcessFloorBuffState(PlayerData player, int currentTick) => player.World.Board.ProcessFloorBuffLogic(currentTick);

    /// <summary>Lays an obstacle on a player's road. Gives its serial.</summary>
    protected virtual int CreateObstacle(
        int currentTick,
        int idUser,
        int pos,
        int searchDistance,
        int damage,
        ConstObstacle constObstacle,
        TeamType attackerTeam,
        int hp,
        int @ref,
        int ownerIdUser
    ) => throw new NotImplementedException();

    protected virtual void RemoveObstacle(int idUser, int @ref)
    {
        if (GetPlayer(idUser)?.World.Road.GetObstacleLocalDataEnumerable().Length > 0)
            throw new NotImplementedException();
    }

    private void PushMob(int idUser, int snMob, int distance, int duration) => throw new NotImplementedException();

    private void PushMobs(int idUser, int beginPos, int targetPos, int duration, int stunDuration, int snExclude, int snPusher) =>
        throw new NotImplementedException();
}
