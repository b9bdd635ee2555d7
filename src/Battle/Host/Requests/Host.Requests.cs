namespace Vorn.Tiel.Host.Host;

using System;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Exception;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Requests by their message. One that fails ends only itself.</summary>
public sealed partial class Host
{
    /// <summary>What a user is told when a request failed through no fault of the user.</summary>
    private const int GeneralErrorCode = -75000;

    public bool ProcessMessage(RequestMessage request)
    {
        try
        {
            Apply(request);
            return true;
        }
        catch (BaseException e)
        {
            Report(request, e, e is LogicException ? LogLevel.Debug : LogLevel.Warning);
        }
        catch (Exception e)
        {
            HostLogger.Log(LogLevel.Error, $"{request.Type}\n{e}");
            Report(request, new HostException(request.Type.ToString(), GeneralErrorCode), LogLevel.Error);
        }

        return false;
    }

    private void Apply(RequestMessage request)
    {
        var sender = request.SenderId;
        switch (request.Message)
        {
            case RequestCardAction message:
                CardAction(sender, message);
                recordManager.Get(sender).card_action++;
                break;
            case RequestCardSkill message:
                CardSkill(sender, message);
                break;
            case RequestChangeFastMode message:
                ChangeFastMode(sender, message);
                break;
            case RequestPowerUp message:
                PowerUpCard(sender, message);
                break;
            case RequestSendDialog message:
                if (gameData.GetPlayer(sender) != null)
                    SendDialog(sender, message);
                break;
            case RequestSendEmoticon message:
                SendEmoticon(sender, message);
                if (gameData.GetPlayer(sender) != null)
                    recordManager.Get(sender).use_emote++;
                break;
            case RequestSummonCard:
                SummonCard(sender);
                recordManager.Get(sender).summon_unit++;
                break;
            case RequestSurrender:
                gameRule.Surrender(sender);
                break;
            case RequestTowerSkill message:
                UseTowerSkill(sender, message);
                recordManager.Get(sender).use_tower_skill++;
                break;
            case RequestUseUsable message:
                UseItem(sender, message);
                break;
            default:
                if (!ProcessCheat(request))
                    throw new HostException($"invalid message. (type: {request.Type})", -75025);
                break;
        }
    }

    private void Report(RequestMessage request, BaseException e, LogLevel level)
    {
        HostLogger.LogError(level, e.Code, $"ProcessMessage failed (id_battle: {gameData.IdBattle}, id_user: {request.SenderId})\n{e}");
        OnError?.Invoke(request.SenderId, e);
    }

    /// <summary>The player behind a request, who must be able to act.</summary>
    private PlayerData GetActingPlayer(int idUser, int missingCode, int inactiveCode)
    {
        var player = GetPlayer(idUser, missingCode);
        return player.CanAction() ? player : throw new LogicException("액션을 할 수 없는 상태", inactiveCode);
    }

    private PlayerData GetPlayer(int idUser, int missingCode) =>
        gameData.GetPlayer(idUser) ?? throw new LogicException("플레이어 확인 불가", missingCode);
}
