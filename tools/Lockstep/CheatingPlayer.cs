namespace Vorn.Tiel.Host.Lockstep;

using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;
using Vorn.Tiel.Host.Utils;

/// <summary>Tries whatever a player can do, with the help of what developers may ask: it can pay for everything, and sees it all.</summary>
internal sealed class CheatingPlayer(Client client, int seed)
{
    private const int Interval = 700;
    private const int Mana = 1000;

    private readonly Random random = new(seed);
    private readonly RandomPlayer player = new(client, seed);
    private int nextTick = 5000;

    public void Update()
    {
        player.Update();
        if (client.LastLogicTick < nextTick || client.GetPlayerData() is not { } cheater)
            return;

        nextTick = client.LastLogicTick + Interval;
        var request = Choose(cheater);
        client.SendPacket(SyncDataUtils.TypeToEnum(request), request.ToByteString());
    }

    private IMessage Choose(PlayerData cheater)
    {
        var (idUser, tower) = (cheater.IdUser, cheater.World.Tower);
        if (cheater.World.Mana < Mana)
            return new RequestCheatMana { TargetIdUser = idUser, ManaDiff = Mana };
        // Only an item helps up again.
        if (tower.Hp < 1)
            return FindItem(cheater.World, UsableType.Resurrection) is { } item
                ? new RequestUseUsable { UsableIndex = item.UsableIndex, Sn = item.Sn }
                : new RequestCheatUsable { TargetIdUser = idUser, IdUsable = FindItemId("resurrection") };

        return random.Next(8) switch
        {
            0 when client.GetGameData()!.RuleType == RuleType.Racetrack => new RequestCheatTowerHp
            {
                TargetIdUser = idUser,
                TowerHpDiff = -tower.Hp,
            },
            1 => new RequestCheatSilence { TargetIdUser = idUser, DurationTick = 1000 },
            2 => new RequestCheatUsable
            {
                TargetIdUser = idUser,
                IdUsable = Tables.Usable.ElementAt(random.Next(Tables.Usable.Count())).id_usable,
            },
            3 or 4 when client.GetNextSummonIndex() is >= 0 and var cell => new RequestCheatSummonCard
            {
                TargetIdUser = idUser,
                CellIndex = cell,
                IdCard = cheater.Deck.GetSlotByIndex(random.Next(5))!.IdCard,
                Star = random.Next(1, UnitData.MaxStar),
            },
            5 when FindThrowingCard(cheater.Deck) is { } slot => new RequestCheatCombineProj
            {
                TargetIdUser = idUser,
                CellIndex = random.Next(BoardData.CellCount),
                IdCard = slot.IdCard,
                Lv = slot.Lv,
                Star = 1,
                Power = 1,
            },
            _ => new RequestCheatCreateMob
            {
                TargetIdUser = idUser,
                IdMob = 1001,
                MobCreateType = (int)MobCreateType.Cheat,
            },
        };
    }

    private static UsableData? FindItem(WorldData world, UsableType type)
    {
        foreach (var item in world.GetUsables())
        {
            if (item.Stack >= 1 && item.ConstUsable?.UsableType == type)
                return item;
        }

        return null;
    }

    private static int FindItemId(string type) => Tables.Usable.First(row => row.type == type).id_usable;

    /// <summary>A card whose combinations throw something at units.</summary>
    private SlotData? FindThrowingCard(DeckData deck)
    {
        for (var i = 0; i < 5; i++)
        {
            var slot = deck.GetSlotByIndex(i)!;
            var card = ConstLookup.Card(client.GetGameData()!.RuleType, slot.IdCard, slot.Lv);
            if (card?.CombineAction.Projectile is { TargetType: TargetType.Cell, DamageType: DamageType.Buff or DamageType.Debuff })
                return slot;
        }

        return null;
    }
}
