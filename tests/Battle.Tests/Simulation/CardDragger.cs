namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Collections.Generic;
using Google.Protobuf;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>
/// Plays for everybody, and as nobody would: units come for nothing, with any stars, and whatever may act on another unit does. So
/// even rare actions happen within a minute.
/// </summary>
internal sealed class CardDragger
{
    private const int Interval = 200;

    /// <summary>A card whose combination takes stars; it clears full boards.</summary>
    private const int StarThief = 13023;

    private readonly LockstepBattle battle;
    private readonly HashSet<System.Enum> seen;
    private readonly Random random;

    /// <param name="battle">The battle.</param>
    /// <param name="seed">Equal seeds play alike.</param>
    /// <param name="seen">Gets the kinds of all actions that happened.</param>
    public CardDragger(LockstepBattle battle, int seed, HashSet<System.Enum> seen)
    {
        this.battle = battle;
        this.seen = seen;
        random = new Random(seed);
        battle.OnStep += Watch;
    }

    public void Act()
    {
        if (battle.Host.LastLogicTick % Interval != 0)
            return;

        foreach (var client in battle.Clients)
        {
            var player = battle.Host.GetGameData().GetPlayer(client.IdUser)!;
            var units = player.World.Board.GetUnitEnumerable().ToArray();
            var standing = Array.FindAll(units, unit => unit.IdCard != 0 && !unit.HasNext());
            Summon(client, player, Array.FindAll(units, unit => unit.IsEmpty()), standing);
            UseSkill(client, player, Pick(units).CellIndex);
            Drag(client, standing);
            Send(client, new RequestCheatTowerHp { TargetIdUser = client.IdUser, TowerHpDiff = 1 });
        }
    }

    /// <summary>Units that are about to leave tell by what.</summary>
    private void Watch()
    {
        foreach (var player in battle.Host.GetGameData().GetPlayerEnumerable())
        {
            foreach (var unit in player.World.Board.GetUnitEnumerable())
            {
                if (unit is not { ExpireTick: not 0, ConstCard: { } card })
                    continue;

                if (unit.StateReason == UnitStateReason.CombineTgt)
                    seen.Add(card.CombineActionType);
                if (unit.StateReason is UnitStateReason.CombineSrc or UnitStateReason.CombineTamamoSrc)
                    seen.Add(card.SrcCombineActionType);
                if (IsOwnAction(unit, card.ActionType))
                    seen.Add(card.ActionType);
            }
        }
    }

    /// <summary>Most cards merge with their like, whatever else they do.</summary>
    private static bool IsOwnAction(UnitData unit, CardActionType type) =>
        unit.StateReason switch
        {
            UnitStateReason.CombineSrc => unit.StateReasonArg2 != 0 || type is CardActionType.Combine or CardActionType.CombineMean,
            UnitStateReason.CombineTamamoSrc or UnitStateReason.CombineStrigoySrc or UnitStateReason.ChangeStarTeddySrc => true,
            >= UnitStateReason.CopySrc and <= UnitStateReason.IncreaseStarX2Src or UnitStateReason.SwitchSrc => true,
            _ => false,
        };

    /// <summary>Mostly with the stars of a unit of the same card, so that they can merge.</summary>
    private void Summon(Client client, PlayerData player, UnitData[] empty, UnitData[] standing)
    {
        if (empty.Length == 0)
        {
            Send(
                client,
                new RequestCheatCombineProj
                {
                    TargetIdUser = client.IdUser,
                    IdCard = StarThief,
                    Lv = GetSlot(player).Lv,
                    Star = 1,
                    Power = 1,
                }
            );
            return;
        }

        var idCard = GetSlot(player).IdCard;
        var likes = Array.FindAll(standing, unit => unit.IdCard == idCard);
        Send(
            client,
            new RequestCheatSummonCard
            {
                TargetIdUser = client.IdUser,
                CellIndex = Pick(empty).CellIndex,
                IdCard = idCard,
                Star = likes.Length > 0 && random.Next(3) > 0 ? Pick(likes).Star : random.Next(1, UnitData.MaxStar + 1),
            }
        );
    }

    /// <summary>Cards have their skill only at full power.</summary>
    private void UseSkill(Client client, PlayerData player, int cellIndex)
    {
        var slot = GetSlot(player);
        Send(client, new RequestCheatMana { TargetIdUser = client.IdUser, ManaDiff = 1000 });
        if (slot.Power < SlotData.MaxPower)
            Send(client, new RequestPowerUp { IdCard = slot.IdCard });
        else if (player.World.Mana >= slot.CardSkillManaCost && slot.CardSkillActiveTick <= client.LastLogicTick)
            Send(
                client,
                new RequestCardSkill
                {
                    IdCard = slot.IdCard,
                    TargetCellIndex = cellIndex,
                    Toggle = random.Next(2),
                }
            );
    }

    private void Drag(Client client, UnitData[] units)
    {
        if (units.Length < 2)
            return;

        var source = Pick(units);
        var others = Array.FindAll(units, unit => unit != source);
        var (sameCard, sameStar) = (random.Next(4) > 0, random.Next(4) > 0);
        var wanted = Array.FindAll(others, unit => (!sameCard || unit.IdCard == source.IdCard) && (!sameStar || unit.Star == source.Star));
        var target = Pick(wanted.Length > 0 ? wanted : others);
        Send(client, new RequestCardAction { Source = source.CellIndex, Target = target.CellIndex });
    }

    private SlotData GetSlot(PlayerData player) =>
        player.Deck.GetSlotByIndex(random.Next(DeckData.SlotIndexMin, DeckData.SlotIndexMax + 1))!;

    private T Pick<T>(T[] choices) => choices[random.Next(choices.Length)];

    private static void Send(Client client, IMessage message) =>
        client.SendPacket(SyncDataUtils.TypeToEnum(message), message.ToByteString());
}
