namespace Vorn.Tiel.Host.Host;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>One unit is dragged onto another; the card of the dragged one decides what happens.</summary>
public sealed partial class Host
{
    /// <summary>Each action checks first, then changes both units.</summary>
    private static readonly Dictionary<CardActionType, Action<Host, PlayerData, UnitData, UnitData>> CardActions = [];

    private void CardAction(int idUser, RequestCardAction message)
    {
        if (message.Source == message.Target)
            throw new LogicException($"같은 카드 선택 ({idUser}, {message.Source}, {message.Target})", -75043);

        var player = GetActingPlayer(idUser, -75009, -75383);
        var source = GetUnit(player, message.Source, -75010, -75033);
        var target = GetUnit(player, message.Target, -75011, -75034);
        if (gameRule.TryInterceptCardAction(player, source, target))
            return;

        var type = source.ConstCard!.ActionType;
        if (!CardActions.TryGetValue(type, out var action))
            throw new LogicException($"알 수 없는 명령 ({type})", -75036);

        action(this, player, source, target);
    }

    private static UnitData GetUnit(PlayerData player, int cellIndex, int missingCode, int emptyCode)
    {
        var unit = player.World.Board.GetCells(cellIndex) ?? throw new LogicException("Unit 확인 불가", missingCode);
        return unit.IsEmpty() || unit.ConstCard == null ? throw new LogicException("Unit 확인 불가", emptyCode) : unit;
    }

    private bool ChangeGeguteChampToJoker(PlayerData player, int idCard, int targetCellIndex) => throw new NotImplementedException();
}
