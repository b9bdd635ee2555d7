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
        var canSummon = player.World.Mana >= player.World.NextCardCost && units.Length < BoardData.CellCount;
        if (units.Length < 4 || canSummon && random.Next(2) == 0)
            return new RequestSummonCard();

        var unit = units[random.Next(units.Length)];
        if (random.Next(2) == 0 && ChooseSkill(player, unit) is { } skill)
            return skill;

        return random.Next(8) == 0
            ? new RequestPowerUp { IdCard = player.Deck.GetSlotByIndex(random.Next(5))!.IdCard }
            : new RequestCardAction { Source = unit.CellIndex, Target = ChooseTarget(units, unit) };
    }

    /// <summary>Players can press only what is ready.</summary>
    private IMessage? ChooseSkill(PlayerData player, UnitData unit)
    {
        var (world, tick) = (player.World, client.LastLogicTick);
        if (world.Tower.NextTowerSkillCost <= world.Mana && world.Tower.SkillActiveTick <= tick && random.Next(2) == 0)
            return new RequestTowerSkill { Arg1 = unit.Usn };

        foreach (var item in world.GetUsables())
        {
            if (item.Stack >= 1 && item.ActiveTick <= tick && random.Next(2) == 0)
                return new RequestUseUsable
                {
                    UsableIndex = item.UsableIndex,
                    Sn = item.Sn,
                    Arg1 = unit.CellIndex,
                    Arg2 = random.Next(2),
                };
        }

        return
            player.Deck.GetSlotByIndex(random.Next(5)) is { Power: SlotData.MaxPower } slot
            && slot.CardSkillManaCost <= world.Mana
            && slot.CardSkillActiveTick <= tick
            ? new RequestCardSkill
            {
                IdCard = slot.IdCard,
                Toggle = random.Next(2),
                TargetCellIndex = unit.CellIndex,
            }
            : null;
    }

    /// <summary>Mostly one that the unit can merge with.</summary>
    private int ChooseTarget(UnitData[] units, UnitData source)
    {
        var equal = units.Where(unit => unit != source && unit.Star == source.Star && unit.IdCard == source.IdCard).ToArray();
        var targets = equal.Length > 0 && random.Next(3) > 0 ? equal : Array.FindAll(units, unit => unit != source);
        return targets[random.Next(targets.Length)].CellIndex;
    }
}
