namespace Vorn.Tiel.HostRender.System;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Platform;

/// <summary>The session's cheats for a side in place of a user.</summary>
public sealed partial class HRMain
{
    [Inject]
    private ICheat cheat = null!;

    [Inject]
    private IGameQuery gameQuery = null!;

    public void CheatMana(FactionType faction, int mana) => cheat.CheatMana(GetUserId(faction), mana);

    /// <summary>Summons a card of the side's deck where the player's next unit would come.</summary>
    public void CheatSummonCard(FactionType faction, int cardIndex, int star)
    {
        if (cardIndex is >= 0 and <= DeckData.SlotIndexMax)
            CheatSummonUnit(faction, GetDeck(faction).GetCardSlot(cardIndex).CardId, gameQuery.GetNextSummonIndex(), star);
    }

    public void CheatSummonUnit(FactionType faction, int cardId, int cellId, int star)
    {
        if (cellId is >= 0 and < BoardData.CellCount)
            cheat.CheatSummonCard(GetUserId(faction), cellId, cardId, star, false);
    }

    public void CheatSummonMob(FactionType faction, int mobId, float sec, MobCreateType createType) =>
        cheat.CheatSummonMob(GetUserId(faction), mobId, sec, createType, 0);

    public void CheatSummonMob(int mobId, float sec, MobCreateType createType)
    {
        CheatSummonMob(FactionType.Enemy, mobId, sec, createType);
        CheatSummonMob(FactionType.Ally, mobId, sec, createType);
    }

    public void CheatTowerHP(FactionType faction, int hp) => cheat.CheatTowerHp(GetUserId(faction), hp);

    public void CheatWin() => cheat.CheatWin();

    public void CheatProcessWave(bool pause) => cheat.CheatPauseWave(pause);
}
