namespace Vorn.Tiel.Host.Lockstep;

using Google.Protobuf;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>Tries whatever a player can do, wise or not, and so also what no AI ever does.</summary>
internal sealed class RandomPlayer(Client client, int seed)
{
    private const int Interval = 400;

    private readonly Random random = new(seed);
    private int nextTick = 3400;

    public void Update()
    {
        if (client.LastLogicTick < nextTick || client.GetPlayerData() is not { } player)
            return;

        nextTick = client.LastLogicTick + Interval;
        var request = Choose(player);
        client.SendPacket(SyncDataUtils.TypeToEnum(request), request.ToByteString());
    }

    private IMessage Choose(PlayerData player)
    {
        var units = player.World.Board.GetUnitEnumerable().ToArray().Where(unit => unit.IdCard != 0).ToArray();
        if (units.Length < 4)
            return new RequestSummonCard();

        var slot = player.Deck.GetSlotByIndex(random.Next(5))!;
        var unit = units[random.Next(units.Length)];
        switch (random.Next(12))
        {
            case 0:
                return new RequestTowerSkill { Arg1 = unit.Usn };
            case 1:
                return new RequestPowerUp { IdCard = slot.IdCard };
            case 2:
                return new RequestCardSkill
                {
                    IdCard = slot.IdCard,
                    Toggle = random.Next(2),
                    TargetCellIndex = unit.CellIndex,
                };
            case 3 when player.World.GetUsables() is { Length: > 0 } items:
                var item = items[random.Next(items.Length)];
                return new RequestUseUsable
                {
                    UsableIndex = item.UsableIndex,
                    Sn = item.Sn,
                    Arg1 = unit.CellIndex,
                    Arg2 = random.Next(2),
                };
            case < 7:
                return new RequestSummonCard();
            default:
                return new RequestCardAction { Source = unit.CellIndex, Target = ChooseTarget(units, unit) };
        }
    }

    /// <summary>Mostly one that the unit can merge with.</summary>
    private int ChooseTarget(UnitData[] units, UnitData source)
    {
        var equal = units.Where(unit => unit != source && unit.Star == source.Star && unit.IdCard == source.IdCard).ToArray();
        var targets = equal.Length > 0 && random.Next(3) > 0 ? equal : Array.FindAll(units, unit => unit != source);
        return targets[random.Next(targets.Length)].CellIndex;
    }
}
