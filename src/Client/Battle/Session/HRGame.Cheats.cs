namespace Vorn.Tiel.HostRender.System;

using global::System;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.AI;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.HostRender.Utility;

/// <summary>Changes the battle outside its rules. These requests wait for no wave.</summary>
public sealed partial class HRGame : ICheat
{
    private readonly RequestCheatCreateMob rqCheatCreateMob = new();
    private readonly RequestCheatMana rqCheatMana = new();
    private readonly RequestCheatProcessWave rqCheatWaveProcess = new();
    private readonly RequestCheatSilence rqCheatSilence = new();
    private readonly RequestCheatSummonCard rqCheatSummonCard = new();
    private readonly RequestCheatTowerHp rqCheatTowerHp = new();
    private readonly RequestCheatUsable requestCheatUsable = new();
    private readonly RequestCheatWin rqCheatWin = new();

    public void CheatMana(int userId, int mana)
    {
        (rqCheatMana.TargetIdUser, rqCheatMana.ManaDiff) = (userId, mana);
        Send(rqCheatMana);
    }

    public void CheatSummonCard(int userId, int cellId, int cardId, int star, bool useCost)
    {
        (rqCheatSummonCard.TargetIdUser, rqCheatSummonCard.CellIndex, rqCheatSummonCard.IdCard) = (userId, cellId, cardId);
        (rqCheatSummonCard.Star, rqCheatSummonCard.UseCost) = (Math.Clamp(star, 1, 7), useCost ? 1 : 0);
        Send(rqCheatSummonCard);
    }

    public void CheatTowerHp(int userId, int hpDiff)
    {
        (rqCheatTowerHp.TargetIdUser, rqCheatTowerHp.TowerHpDiff) = (userId, hpDiff);
        Send(rqCheatTowerHp);
    }

    public void CheatSummonMob(int userId, int mobId, float sec, MobCreateType createType, int wave)
    {
        (rqCheatCreateMob.TargetIdUser, rqCheatCreateMob.IdMob, rqCheatCreateMob.Wave) = (userId, mobId, wave);
        (rqCheatCreateMob.DelayTick, rqCheatCreateMob.MobCreateType) = (HrUtility.GetTickFromSeconds(sec), (int)createType);
        Send(rqCheatCreateMob);
    }

    public void CheatWin() => Send(rqCheatWin);

    public void CheatPauseWave(bool pause)
    {
        rqCheatWaveProcess.Process = pause ? 0 : 1;
        Send(rqCheatWaveProcess);
    }

    public void CheatPauseGame(bool pause) => ChangeSpeed(pause ? 0 : NormalTickPerSec);

    public void CheatEnemyTowerUseSkill(int enemyIdUser, int tick) =>
        client?.Client.SendPacket(new HostPacket(enemyIdUser, tick, HostMsgType.RequestTowerSkill, rqUseTowerSkill.ToByteString()));

    public void CheatSilence(int userId, int durationTick)
    {
        (rqCheatSilence.TargetIdUser, rqCheatSilence.DurationTick) = (userId, durationTick);
        Send(rqCheatSilence);
    }

    public void CheatUsable(int userId, int usableId)
    {
        (requestCheatUsable.TargetIdUser, requestCheatUsable.IdUsable) = (userId, usableId);
        Send(requestCheatUsable);
    }

    public void Ask(int userId, IMessage request) =>
        client?.Client.SendPacket(
            userId >= 0
                ? new HostPacket(userId, Tick, SyncDataUtils.TypeToEnum(request), request.ToByteString())
                : AbstractAi.ToBotPacket(request, userId, Tick)
        );
}
