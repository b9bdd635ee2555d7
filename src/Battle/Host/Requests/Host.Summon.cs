namespace Vorn.Tiel.Host.Host;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;

/// <summary>A card of the deck comes onto a random cell. Each summon is dearer than the last.</summary>
public sealed partial class Host
{
    private const int SummonDelay = 600;

    public void SummonCard(int idUser)
    {
        var player = GetActingPlayer(idUser, -75006, -75382);
        var star = IsFirstSummon(idUser) && player.MasterySummary.ContainsKey(MasteryBuffKey.spawn_star3_on_first) ? 3 : 1;
        if (player.World.Mana < player.World.SummonPrice)
            throw new LogicException("마나 부족", -75007);

        var cellIndex = player.World.Board.SelectEmptyUnitIndex();
        if (cellIndex == BoardData.NoCell)
            throw new LogicException("비어 있는 cell이 없음", -75008);

        SummonCard(player, cellIndex, gameRule.GetRandomCard(player, star), star, true);
    }

    /// <summary>Puts a card onto a cell, where it becomes active a little later.</summary>
    private void SummonCard(PlayerData player, int cellIndex, int idCard, int star, bool payManaCost)
    {
        var unit = player.World.Board.GetCells(cellIndex)!;
        unit.BeginChange();
        gameRule.SetNewCard(player, unit, idCard, star, shared.Tick + SummonDelay);
        unit.SetReason(UnitStateReason.Summon);
        unit.OnChangeSyncData();

        if (payManaCost)
        {
            PayMana(player, GetSummonManaConst(player, player.World.NextCardCost));
            player.World.RaiseSummonPrice();
        }

        gameRule.Masks.ProcessKeikaMaskOnSummonCard(player, unit);
    }

    private bool IsFirstSummon(int idUser) => recordManager.Get(idUser).summon_unit == 0;

    private static int GetSummonManaConst(PlayerData player, int nextCardCost) => player.World.ReduceSummonPrice(nextCardCost);

    private void PayMana(PlayerData player, int mana)
    {
        player.World.GetSyncData().Mana -= mana;
        recordManager.Get(player.IdUser).mana_use += mana;
    }
}
