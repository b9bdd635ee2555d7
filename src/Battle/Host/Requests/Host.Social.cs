namespace Vorn.Tiel.Host.Host;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>What users tell each other, and the speed that partners agree on. The service decides who may speak.</summary>
public sealed partial class Host
{
    public void SendEmoticon(int idUser, RequestSendEmoticon message) =>
        SendMessage(new EventSendEmoticon { IdUser = idUser, IdEmote = message.IdEmote });

    public void SendDialog(int idUser, RequestSendDialog message) =>
        SendMessage(new EventSendDialog { IdUser = idUser, IdDialog = message.IdDialog });

    public void SendCheering(int idUser, RequestSendCheering message) =>
        SendMessage(new EventSendCheering { IdUser = idUser, TargetIdUser = message.TargetIdUser });

    private void ChangeFastMode(int idUser, RequestChangeFastMode message)
    {
        GetPlayer(idUser, -75430);
        if (gameData.RuleType != RuleType.Coop)
            throw new LogicException("FastMode 사용 불가 RuleType", -75431);

        var state = gameData.GetSyncData();
        if (state.FastMode == message.FastMode)
            return;

        state.FastMode = message.FastMode;
        SendMessage(new EventChangeFastMode { IdUser = idUser, FastMode = message.FastMode });
    }
}
