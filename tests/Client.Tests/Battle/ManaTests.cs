namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections.Generic;
using global::System.Linq;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.SyncData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>What views say of mana and prices is what the host pays and asks.</summary>
public sealed class ManaTests : FieldBench
{
    private const int Mob = 1001;
    private const int Boss = 4003;

    /// <summary>A mode for each way in which kills are paid.</summary>
    public static IEnumerable<TheoryDataRow<GameMode>> Modes =>
        Enum.GetValues<GameMode>()
            .Where(static mode => mode.ToRuleType() != RuleType.Invalid)
            .DistinctBy(static mode => (mode.ToRuleType(), GameDataParam.Create(mode).MobKillManaRate))
            .Select(static mode => new TheoryDataRow<GameMode>(mode));

    [Theory]
    [MemberData(nameof(Modes))]
    public void The_mana_shown_for_a_kill_is_what_the_player_gets(GameMode mode)
    {
        OpenField(mode, static state => state.Player01.Mastery[(int)MasteryBuffKey.add_mana_on_kill_by_critical] = 7);
        var shown = new List<int>();
        Get<InGameModel>().EventManaObtainTxt.Subscribe(shown.Add);
        var kills = (
            from idMob in new[] { Boss, Mob } // before the bosses' skills keep them on their feet
            from faction in mode.ToRuleType() == RuleType.Single ? [FactionType.Ally] : new[] { FactionType.Ally, FactionType.Enemy }
            from killer in new[] { TeamType.Team01, TeamType.Team02 }
            from critical in new[] { false, true }
            select (Faction: faction, IdMob: idMob, Killer: killer, Critical: critical)
        ).ToList();
        for (var i = 0; i < kills.Count; i++)
            Put(i + 1, kills[i].IdMob, 50_000 * i, 1000, kills[i].Faction);
        Step(1500);

        var host = CreateHost().GetGameData();
        for (var i = 0; i < kills.Count; i++)
        {
            var before = host.GetPlayer(1)!.World.Mana;
            Kill(host, i + 1, kills[i].Killer, kills[i].Critical);
            shown.Clear();
            Kill(Model, i + 1, kills[i].Killer, kills[i].Critical);
            Step(200);
            Assert.Equal((kills[i], host.GetPlayer(1)!.World.Mana - before), (kills[i], shown.Sum()));
            Assert.DoesNotContain(0, shown);
        }
    }

    [Fact]
    public void Mana_stands_over_the_mob_that_brings_it_on_both_roads_and_is_told_only_there()
    {
        OpenField();
        Get<PerformanceSetting>().EnableManaVfx = true;
        var told = new List<int>();
        Get<InGameModel>().EventManaObtainTxt.Subscribe(told.Add);
        Put(1, Mob, 50_000, 1000);
        Put(2, Mob, 50_000, 1000, FactionType.Enemy);
        Step(1500);
        Kill(Model, 1, TeamType.Team01, false);
        Kill(Model, 2, TeamType.Team02, false);
        Step(200);
        Assert.Equal(4, Get<DamageTextManager>().DamageTextCount); // two blows, and what they bring
        Assert.Empty(told);
    }

    [Theory]
    [InlineData("a summon")]
    [InlineData("a power-up")]
    [InlineData("the tower's skill")]
    public void What_is_asked_before_the_first_wave_is_shown_when_it_is_sent(string deed)
    {
        OpenField(prepare: static state => (state.Player01.World.Tower.IdTower, state.Player01.World.Mana) = (21001, 1000));
        Step(30_000);
        var model = Get<InGameModel>();
        if (deed == "a summon")
            model.RequestSummon();
        else if (deed == "a power-up")
            model.RequestPowerUp(0);
        else
            model.RequestTowerSkill();
        var slot = model.AllyDeck.GetCardSlot(0);
        Assert.Equal((1000, 1), (model.Mana.CurrentValue, slot.Power.CurrentValue));
        Change(static state => state.Wave = 1);
        Step();
        Assert.InRange(model.Mana.CurrentValue, 0, 999);
        Assert.Equal(deed == "a power-up" ? 2 : 1, slot.Power.CurrentValue);
    }

    [Fact]
    public void Hasty_taps_summon_no_more_than_the_board_has_room_for()
    {
        OpenField(prepare: static state => (state.Wave, state.Player01.World.Mana) = (1, 1000));
        for (var cell = 1; cell < BoardData.CellCount; cell++)
            Summon(cell, 11001);
        Step(1000);
        var model = Get<InGameModel>();
        var cost = model.SummonCost.CurrentValue;
        for (var i = 0; i < 3; i++)
            model.RequestSummon();
        Assert.Equal((1000 - cost, false), (model.Mana.CurrentValue, model.IsEmptyCellExist.CurrentValue));
    }

    [Theory]
    [InlineData(11001, 1, true)]
    [InlineData(11001, 5, false)]
    [InlineData(13028, 1, false)] // only acts when merged, and power changes nothing about it
    [InlineData(15001, 1, true)]
    public void Power_is_offered_to_cards_that_gain_from_it(int card, int power, bool isOffered)
    {
        OpenField(prepare: state =>
        {
            (state.Wave, state.Player01.World.Mana) = (1, 1000);
            (state.Player01.Deck.Slots[0].IdCard, state.Player01.Deck.Slots[0].Power) = (card, power);
        });
        Step(1000);

        Assert.Equal(isOffered, Ally.DeckEntity.GetCardSlotByIndex(0).CanPowerUp);
    }

    /// <summary>The button is dim otherwise.</summary>
    [Theory]
    [InlineData(15005, 11001, 0, false)]
    [InlineData(15005, 15005, 0, false)] // throws sparks at others
    [InlineData(15005, 15005, 11001, true)]
    [InlineData(14013, 14013, 0, true)]
    public void A_champions_skill_is_offered_while_units_can_carry_it_out(int card, int first, int second, bool isOffered)
    {
        OpenField(prepare: state =>
        {
            (state.Wave, state.Player01.World.Mana) = (1, 1000);
            (state.Player01.Deck.Slots[0].IdCard, state.Player01.Deck.Slots[0].Power) = (card, SlotData.MaxPower);
        });
        Summon(6, first);
        if (second > 0)
            Summon(7, second);
        Step(1000);

        Assert.Equal(isOffered, Ally.DeckEntity.GetCardSlotByIndex(0).CanUseCardSkill);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(500)]
    [InlineData(1500)]
    public void The_price_that_is_foreseen_is_the_price_that_is_asked(int reducedBp)
    {
        OpenField(prepare: state =>
        {
            state.Player01.Mastery[(int)MasteryBuffKey.reduce_summon_mana] = reducedBp;
            state.Player01.World.Mana = 1000;
        });
        var world = Ally.WorldEntity;
        var foreseen = new List<int>();
        for (var i = 0; i < 5; i++)
        {
            foreseen.Add(world.SummonCost.Value);
            Get<InGameModel>().OnRequestSummon.OnNext(Unit.Default);
        }

        var host = CreateHost();
        var asked = new List<int>();
        for (var i = 0; i < 5; i++)
        {
            var before = host.GetGameData().GetPlayer(1)!.World.Mana;
            host.SummonCard(1);
            asked.Add(before - host.GetGameData().GetPlayer(1)!.World.Mana);
        }

        Assert.Equal(asked, foreseen);
        Assert.Equal(1000 - asked.Sum(), world.Mana.Value);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(700)]
    public void The_price_of_the_towers_next_skill_is_foreseen(int reducedBp)
    {
        OpenField(prepare: state =>
        {
            state.Player01.Mastery[(int)MasteryBuffKey.reduce_skill_mana] = reducedBp;
            (state.Player01.World.Tower.IdTower, state.Player01.World.Mana) = (21001, 1000);
            (state.Player01.World.Board.Cells[7].IdCard, state.Player01.World.Board.Cells[7].Star) = (
                state.Player01.Deck.Slots[1].IdCard,
                1
            );
        });
        Step(30_000);
        var tower = Ally.WorldEntity.TowerEntity!;
        var host = CreateHost();
        tower.RequestUseSkill(0);
        host.PushRequest(new RequestMessage(1, Tick, 0, HostMsgType.RequestTowerSkill, new RequestTowerSkill()));
        host.Process(Tick + GameData.StepTick);
        var world = host.GetGameData().GetPlayer(1)!.World;
        Assert.Equal((world.Mana, world.Tower.NextTowerSkillCost), (Ally.WorldEntity.Mana.Value, tower.TowerSkillCost.CurrentValue));
        Assert.NotEqual(1000, world.Mana);
    }

    /// <summary>One makes mana, the other mobs, for which a rune pays where there is an opponent.</summary>
    [Theory]
    [InlineData(GameMode.pvp_random, 11006, RuneBuffKey.rune_sp_interval_mana_add)]
    [InlineData(GameMode.pvp_random, 14002, RuneBuffKey.rune_sp_add_mana_on_create_mob)]
    [InlineData(GameMode.test_single, 14002, RuneBuffKey.rune_sp_add_mana_on_create_mob)]
    public void The_mana_shown_for_a_units_work_is_what_the_player_gets(GameMode mode, int idCard, RuneBuffKey rune)
    {
        OpenField(
            mode,
            state =>
            {
                var player = state.Player01;
                player.Deck.Slots[1].IdCard = idCard;
                player.CardRunes[idCard] = new RuneSyncData { Runes = { [(int)rune] = 7 } };
                (player.World.Board.Cells[7].IdCard, player.World.Board.Cells[7].Star) = (idCard, 1);
            }
        );
        var shown = 0;
        Get<InGameModel>().EventManaObtainTxt.Subscribe(mana => shown += mana);
        var host = CreateHost();
        var before = host.GetGameData().GetPlayer(1)!.World.Mana;
        Step(60_000, host);
        Assert.Equal(host.GetGameData().GetPlayer(1)!.World.Mana - before, shown);
        Assert.Equal(mode == GameMode.test_single, shown == 0);
    }

    protected override void Dress(SceneObject side, FactionType faction)
    {
        base.Dress(side, faction);
        if (faction != FactionType.Ally)
            return;

        var context = Stage.Contexts.Get("ingame");
        context.Register(static context => CreateModel((HRMain)context.Resolve<IWorldObserver>()!, context.Resolve<IPlayerCommand>()!));
        context.Register<IInGameModel>(static context => context.Resolve<InGameModel>()!);
    }

    private static void Kill(GameData battle, int sn, TeamType killer, bool critical)
    {
        var mob = battle.GetPlayerEnumerable().ToArray().Select(player => player.World.Road.GetMobs(sn)).First(static mob => mob != null)!;
        mob.DoDamage(mob.Hp, critical, killer, 11001);
    }
}
