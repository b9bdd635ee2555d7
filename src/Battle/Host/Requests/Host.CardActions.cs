namespace Vorn.Tiel.Host.Host;

using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>One unit is dragged onto another.</summary>
public sealed partial class Host
{
    private void CardAction(int idUser, RequestCardAction message)
    {
        if (message.Source == message.Target)
            throw new LogicException($"같은 카드 선택 ({idUser}, {message.Source}, {message.Target})", -75043);

        var player = GetActingPlayer(idUser, -75009, -75383);
        var source = GetUnit(player, message.Source, -75010, -75033);
        var target = GetUnit(player, message.Target, -75011, -75034);
        if (!gameRule.Masks.TryInterceptCardAction(player, source, target))
            Drag.Run(gameRule, player, source, target);
    }

    private static UnitData GetUnit(PlayerData player, int cellIndex, int missingCode, int emptyCode)
    {
        var unit = player.World.Board.GetCells(cellIndex) ?? throw new LogicException("Unit 확인 불가", missingCode);
        return unit.IsEmpty() || unit.ConstCard == null ? throw new LogicException("Unit 확인 불가", emptyCode) : unit;
    }
}
