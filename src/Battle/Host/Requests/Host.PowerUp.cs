namespace Vorn.Tiel.Host.Host;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>Mana makes a card of the deck stronger, and with it all its units.</summary>
public sealed partial class Host
{
    private const int PowerUpDelay = 300;

    private void PowerUpCard(int idUser, RequestPowerUp message)
    {
        var player = GetActingPlayer(idUser, -75016, -75384);
        var slot = player.Deck.GetSlotByCard(message.IdCard) ?? throw new LogicException("카드 확인 불가", -75017);
        if (slot.Power >= SlotData.MaxPower || slot.HasNext())
            throw new LogicException("파워업 할 수 없는 상태", -75035);

        var cost = ConstTableHelper.GetPowerUpCost(slot.Power + 1);
        if (player.World.Mana < cost)
            throw new LogicException("마나 부족", -75018);

        PayMana(player, cost);
        slot.SaveLocalDataToSyncData();
        slot.GetSyncData().PowerUpTick = shared.Tick + GameRuleHelper.PlayerCustomDelay(player, PowerUpDelay);
        slot.OnChangeSyncData();
    }
}
