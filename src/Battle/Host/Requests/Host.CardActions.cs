namespace Vorn.Tiel.Host.Host;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>
/// One unit is dragged onto another; the card of the dragged one, the source, decides what happens. Each action checks first,
/// then plans what becomes of both units.
/// </summary>
public sealed partial class Host
{
    private const string CannotCombine = "병합 할 수 없는 상태";
    private const string DifferentStars = "두 Unit 의 별이 다름";
    private const int CardActionDelay = 300;

    private delegate void CardActionDelegate(PlayerData player, UnitData source, UnitData target);

    private void CardAction(int idUser, RequestCardAction message)
    {
        if (message.Source == message.Target)
            throw new LogicException($"같은 카드 선택 ({idUser}, {message.Source}, {message.Target})", -75043);

        var player = GetActingPlayer(idUser, -75009, -75383);
        var source = GetUnit(player, message.Source, -75010, -75033);
        var target = GetUnit(player, message.Target, -75011, -75034);
        if (!gameRule.Masks.TryInterceptCardAction(player, source, target))
            GetCardAction(source.ConstCard!.ActionType)(player, source, target);
    }

    private CardActionDelegate GetCardAction(CardActionType type) =>
        type switch
        {
            CardActionType.Combine => CombineCard,
            CardActionType.Copy => CopyCard,
            CardActionType.IncreaseStar => IncreaseStar,
            CardActionType.CombineMean => CombineMeanCard,
            CardActionType.CombineBlueHeart or CardActionType.CombineYellowHeart => CombineBlueHeart,
            CardActionType.CombineRedHeart => SuperCopyCard,
            CardActionType.CombineGreenHeart => CombineGreenHeart,
            CardActionType.Switch => SwitchCard,
            CardActionType.IncreaseOwl => IncreaseOwl,
            CardActionType.CombineKubaba => CombineKubaba,
            CardActionType.SwitchSemele => SwitchSemele,
            CardActionType.CombineTamamo => CombineTamamo,
            CardActionType.CombineStrigoy => CombineStrigoy,
            CardActionType.ChangeStarTeddy => CombineChangeStarTeddy,
            CardActionType.CombineYamiBuff => CombineYamiBuff,
            CardActionType.CombineGeguteChamp => CombineGeguteChamp,
            _ => throw new LogicException($"알 수 없는 명령 ({type})", -75036),
        };

    private static UnitData GetUnit(PlayerData player, int cellIndex, int missingCode, int emptyCode)
    {
        var unit = player.World.Board.GetCells(cellIndex) ?? throw new LogicException("Unit 확인 불가", missingCode);
        return unit.IsEmpty() || unit.ConstCard == null ? throw new LogicException("Unit 확인 불가", emptyCode) : unit;
    }

    /// <summary>When the units of an action leave their cells.</summary>
    private int GetLeaveTick(PlayerData player) => shared.Tick + GameRuleHelper.PlayerCustomDelay(player, CardActionDelay);

    /// <summary>The source is used up by the action.</summary>
    private static void Spend(
        UnitData source,
        UnitData target,
        int leaveTick,
        UnitStateReason reason,
        UnitStateReasonArg2 detail = UnitStateReasonArg2.None
    )
    {
        source.BeginChange();
        source.Retire(leaveTick);
        source.SetReason(reason, target.CellIndex, detail);
        source.OnChangeSyncData();
    }

    private static void Require(bool allowed, string refusal, int code)
    {
        if (!allowed)
            throw new LogicException(refusal, code);
    }

    private static void RequireSameGroup(UnitData source, UnitData target, int code)
    {
        var group = source.ConstCard!.CombineGroup;
        if (group != 0 && group != target.ConstCard!.CombineGroup)
            throw new LogicException($"두 Unit 의 CombineGroup이 다름 ({source.IdCard}, {target.IdCard})", code);
    }

    private static void RequireSameStar(UnitData source, UnitData target, int code)
    {
        if (source.Star != target.Star)
            throw new LogicException($"{DifferentStars} ({source.CellIndex}, {target.CellIndex})", code);
    }
}
