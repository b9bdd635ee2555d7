namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Linq;
using global::System.Numerics;
using global::System.Threading.Tasks;
using Google.Protobuf;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;
using Vorn.Tiel.UI.Samples;

/// <summary>What a board shows of its units, from their coming to their going.</summary>
public sealed class BoardViewTests : FieldBench
{
    private const int Card = 11001;
    private const int OtherCard = 11007;
    private const int RedHeart = 14047;
    private const int Copier = 12010;
    private const int GrowingCard = 13009;

    /// <summary>Where widgets over the units lie, in tests that ask for them before they open the scene.</summary>
    private SceneObject? widgets;
    private const int MaskTower = 24009;

    [Fact]
    public void A_unit_is_seen_to_arrive_before_it_acts_and_to_go_before_it_is_gone()
    {
        Open();
        Summon(7, Card);
        Assert.Equal(["", "", "Spawn", "Spawn", "Spawn", "Idle"], States(7, 6));

        Leave(7, UnitStateReason.KillUnit, Tick + 600);
        Assert.Equal(["Idle", "Idle", "RemoveStarExpire", "RemoveStarExpire", "RemoveStarExpire", ""], States(7, 6));

        // the next unit of the card takes over the object
        var used = Entities.Object.GetComponentInChildren<UnitEntity>(true);
        Summon(3, Card, 4);
        Step(800);
        Assert.Equal((used, 4, 3), (Shown(3), Shown(3)!.Star, Shown(3)!.Cell!.CellIndex));
    }

    [Fact]
    public void A_unit_that_gains_a_star_stays_and_one_that_is_merged_makes_room_for_another()
    {
        Open();
        Summon(7, Card);
        Step(800);
        var unit = Shown(7);

        Follow(7, Card, 2, UnitStateReason.AddStar);
        Step(1200);
        Assert.Equal((unit, 2), (Shown(7), Shown(7)!.Star));

        Follow(7, OtherCard, 3, UnitStateReason.CombineTgt);
        Assert.Equal(1, Enumerable.Range(0, 12).Max(_ => Seen(7)));
        Assert.Equal((OtherCard, 3), (Shown(7)!.Id, Shown(7)!.Star));
        Assert.False(unit!.IsRunning);
    }

    [Fact]
    public void A_heart_that_loses_a_star_loses_a_gem()
    {
        Open();
        Summon(7, RedHeart, 3);
        Step(800);
        Assert.Equal(3, Gems());

        Follow(7, RedHeart, 2, UnitStateReason.RemoveStar);
        Step(1200);
        Assert.Equal(2, Gems());

        int Gems() => Shown(7)!.GetController<UnitStaticController>()!.StarVisuals.Count(static gem => gem.ActiveSelf);
    }

    [Fact]
    public void A_unit_that_has_gone_is_not_seen_while_its_cell_waits_for_another()
    {
        Open();
        var host = CreateHost();
        var player = host.GetGameData().GetPlayer(1)!;
        for (var cell = 0; cell < BoardData.CellCount; cell++)
            host.GetGameRule().SummonCardByCard(player, cell, Card, 1, 600, 0);
        Step(1200, host);

        var unit = player.World.Board.GetUnit(7)!;
        var gone = Tick + 150; // as always, clients hear of it before
        unit.BeginChange().ExpireTick = gone;
        unit.OnChangeSyncData();
        host.GetGameRule()
            .PushSchedule(
                gone,
                new ScheduleSummonUnit
                {
                    IdUser = player.IdUser,
                    Count = 1,
                    Star = 1,
                    Delay = 20_000,
                    SummonerIdCard = Card,
                    SummoneeIdCard = Card,
                }
            );
        Step(300, host);
        Assert.Equal((Card, null), (unit.GetSyncData().NextIdCard, Shown(7)));
    }

    [Theory]
    [InlineData(7, 6, UnitStateReason.RemoveStar)]
    [InlineData(6, 7, UnitStateReason.AddStar)]
    public void A_unit_counts_down_to_its_growth_only_while_there_is_a_star_to_gain(int star, int next, UnitStateReason reason)
    {
        widgets = SceneObject.OnCanvas("widgets");
        OpenField(prepare: static state => state.Player01.Deck.Slots.Values.Last().IdCard = GrowingCard);
        var host = CreateHost();
        var player = host.GetGameData().GetPlayer(1)!;
        host.GetGameRule().SummonCardByCard(player, 7, GrowingCard, star, 600, 0);
        Step(1200, host);
        Assert.Equal(star < UnitData.MaxStar, IsCounting());

        var unit = player.World.Board.GetUnit(7)!;
        unit.BeginChange().ExpireTick = Tick + 500;
        unit.SetNewCard(GrowingCard, next, Tick + 800, 0);
        unit.SetReason(reason);
        unit.OnChangeSyncData();
        Step(1200, host);
        Assert.Equal((next, next < UnitData.MaxStar), (Shown(7)!.Star, IsCounting()));

        bool IsCounting() => widgets!.GetComponentsInChildren<UnitChangeTimePresenter>().Any(static bar => bar.IsShow);
    }

    [Fact]
    public void Only_who_was_there_when_a_unit_changed_is_shown_what_it_could_have_become()
    {
        widgets = SceneObject.OnCanvas("widgets");
        OpenField(prepare: static state =>
        {
            var unit = state.Player01.World.Board.Cells[7];
            (unit.IdCard, unit.Star, unit.ActiveTick, unit.StateReason) = (Card, 1, -600, (int)UnitStateReason.Transform);
        });
        Step();
        Assert.Null(widgets.GetComponentInChildren<FloatingRandomUnitPresenter>());
        Follow(7, OtherCard, 1, UnitStateReason.Transform);
        Step(600);
        Assert.NotNull(widgets.GetComponentInChildren<FloatingRandomUnitPresenter>());
    }

    [Fact]
    public async Task Units_that_wait_for_their_summons_are_not_made_again_for_whoever_comes_back()
    {
        OpenField();
        for (var i = 0; i < 2; i++)
        {
            await Ally.DeckEntity.PreLoad();
            Assert.Equal(3, Get<UnitEntityFactory>().GetCacheCount(Card));
        }
    }

    /// <summary>Whoever comes back to a battle finds units there, and takes them for known at once.</summary>
    [Fact]
    public void A_unit_that_follows_its_like_is_not_taken_for_the_one_that_stood_there()
    {
        Open(prepare: static state => (state.Player01.World.Board.Cells[7].IdCard, state.Player01.World.Board.Cells[7].Star) = (Card, 1));
        Assert.True(Ally.WorldEntity.BoardEntity.FindCell(7)!.IsReceivedUnitNewEvent(Card, 1, 0));
        Assert.False(Ally.WorldEntity.BoardEntity.FindCell(7)!.IsReceivedUnitNewEvent(Card, 1, Tick + 600));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(60)]
    public void A_copy_stays_to_be_seen_where_its_unit_stood(int delay)
    {
        Open(prepare: static state => state.Player01.Deck.Slots.Values.Last().IdCard = Copier);
        var host = CreateHost();
        var player = host.GetGameData().GetPlayer(1)!;
        host.GetGameRule().SummonCardByCard(player, 7, Copier, 1, 600, 0);
        host.GetGameRule().SummonCardByCard(player, 8, Card, 1, 600, 0);
        Step(1200, host);
        player.NetworkDelay = delay;
        host.PushRequest(new RequestMessage(1, Tick, 0, HostMsgType.RequestCardAction, new RequestCardAction { Source = 7, Target = 8 }));
        Step(1200, host, frames: 5);
        Assert.Equal((Card, Card), (player.World.Board.GetUnit(7)!.IdCard, Shown(7)?.Id));
    }

    /// <summary>Runes let many cards do so.</summary>
    [Fact]
    public void Mana_that_a_unit_brings_as_it_goes_is_shown_whatever_its_card()
    {
        widgets = SceneObject.OnCanvas("widgets");
        OpenField();
        Summon(7, Card);
        Step(800);
        var plan = new ScheduleExpireAction
        {
            CellIndex = 7,
            ExpireActionType = (int)ExpireActionType.IncreaseMana,
            ExpireActionArg = 8,
        };
        Change(state =>
            state.Schedules.Add(
                1,
                new ScheduleSyncData
                {
                    ScheduleTick = Tick + 600,
                    DestUsn = Shown(7)!.Usn,
                    ScheduleType = (int)ScheduleType.Unit,
                    EventType = (int)HostMsgType.ScheduleExpireAction,
                    EventData = plan.ToByteString(),
                }
            )
        );
        Step(200);
        Assert.NotNull(widgets.GetComponentInChildren<ManaObtainPresenter>());
    }

    [Fact]
    public void A_selected_unit_lights_as_much_road_as_the_rules_let_it_reach()
    {
        OpenField();
        var area = Ally.WorldEntity.BoardEntity.BoardViewData.BoardArea!;
        var squares = area.Object.GetComponentsInChildren<BoardAreaProperty>(true);
        foreach (var range in Enum.GetValues<AttackRangeType>())
            for (var cell = 0; cell < BoardData.CellCount; cell++)
            {
                area.Select(cell, range);
                var (first, last) = RoadReach.ThreeSides.Get(cell, range is AttackRangeType.Cell7X7 ? AttackRangeType.None : range);
                Assert.Equal(first < 0 ? 0 : last - first + 1, squares.Count(static square => square.Object.ActiveSelf));
            }
    }

    /// <summary>Whoever adds such a card is reminded here that players have to see it.</summary>
    [Fact]
    public void What_cards_do_to_cells_to_lines_and_to_shots_has_an_effect()
    {
        OpenField();
        var effects = EffectTables.Current;
        foreach (var row in Vorn.Tiel.Host.ConstTable.Tables.Card)
        {
            var id = row.id_card;
            if (ConstCard.GetData(RuleType.Pvp, id, ConstCard.DefaultLv) is not { } card)
                continue;

            if (card.TowerSkill.ReinforceCellCount > 0)
                Assert.Contains(effects.Floors, floor => floor.cardId == id);
            if (
                card.CombineActionType == CombineActionType.SpreadToken
                || card.GrowUpGuaranteeActionType == GrowUpGuaranteeActionType.BuffOnCrossArea
            )
                Assert.Contains(effects.CardLines, line => line.Id == id);
            if (card is { EnchantProjType: not BuffType.None, EnchantProjOp: false })
                Assert.Contains(effects.States, state => state.buffType is VFXBuffType.BuffSlow or VFXBuffType.BuffInstantDeath);
        }
    }

    [Fact]
    public void Units_that_change_places_glide_over_and_are_never_in_two_places()
    {
        Open();
        var cells = Ally.WorldEntity.BoardEntity.BoardViewData.Cells;
        for (var i = 0; i < cells.Count; i++)
            cells[i].Node.Position = new Vector3(i, 0, 0);
        Summon(6, Card);
        Summon(8, OtherCard);
        Step(800);

        Follow(6, OtherCard, 1, UnitStateReason.SwitchSrc, 8);
        Follow(8, Card, 1, UnitStateReason.SwitchTgt, 6);
        float[] places = [.. Enumerable.Range(0, 12).Select(_ => PlaceOf(Card))];
        Assert.Equal(6, places[0]);
        Assert.Equal(8, places[^1]);
        Assert.Equal(places.Order(), places);
        Assert.Contains(places, static place => place is > 6 and < 8);
        Assert.Equal((OtherCard, Card), (Shown(6)!.Id, Shown(8)!.Id));

        float PlaceOf(int card)
        {
            Step();
            var views = Entities.Object.GetComponentsInChildren<UnitEntity>().Where(u => u.Id == card && u.IsRunning);
            return Assert.Single(views.Select(static u => u.Transform.Position.X).Distinct());
        }
    }

    [Theory]
    [InlineData(RedHeart, Card, 0)]
    [InlineData(RedHeart, RedHeart, 2)]
    [InlineData(Copier, Card, 0)]
    [InlineData(Copier, Copier, 2)]
    public void Only_a_unit_that_merges_with_another_promises_a_star_and_dives_into_it(int card, int other, int star)
    {
        Open(prepare: state =>
        {
            state.Player01.Deck.Slots[1].IdCard = card;
            var cells = state.Player01.World.Board.Cells;
            (cells[6].IdCard, cells[6].Star, cells[8].IdCard, cells[8].Star) = (card, 1, other, 1);
        });
        using var actions = Context.Make<CardActionSystem>()!;
        Step(800);
        var board = Ally.WorldEntity.BoardEntity;
        var (source, target) = (board.FindCell(6)!, board.FindCell(8)!);
        var promised = 0;
        using var promise = actions.ResultStar.Subscribe(stars => promised = stars);
        actions.SetSelected(source);
        actions.DragBegin(source, Main.Transform);
        actions.DragCandidate(target);
        Assert.Equal((target, star), (actions.Candidate.CurrentValue, promised));

        var (unit, own, there) = (Shown(6)!, Shown(6)!.Transform.Position, Shown(8)!.Transform.Position);
        Assert.True(actions.TryToAction(source, target));
        Assert.Equal(star > 0, unit.Leap != null);

        // what hangs on it goes along, and comes back when the host keeps silent
        Step(200);
        Assert.Equal(star > 0 ? there : own, unit.Transform.Position);
        Step(600);
        Assert.Equal(own, unit.Transform.Position);
    }

    [Theory]
    [InlineData(Card, 1, OtherCard, 1, 0, "ingame_merge_other_msg")]
    [InlineData(Card, 1, Card, 2, 0, "ingame_merge_star_msg")]
    [InlineData(Copier, 1, Card, 2, 0, "ingame_merge_star_msg")]
    [InlineData(Copier, 1, Card, 7, 0, "ingame_merge_star_msg")]
    [InlineData(Card, 7, Card, 7, 0, "ingame_merge_full_msg")]
    [InlineData(Card, 1, Card, 1, 8, "ingame_masked_msg")]
    [InlineData(Card, 1, Card, 1, 6, "ingame_mask_move_msg")]
    [InlineData(Card, 1, 0, 0, 0, null)]
    public void A_unit_that_is_dropped_where_it_cannot_act_says_why(int card, int star, int other, int otherStar, int masked, string? sid)
    {
        Open(prepare: state =>
        {
            var world = state.Player01.World;
            (world.Board.Cells[6].IdCard, world.Board.Cells[6].Star) = (card, star);
            (world.Board.Cells[8].IdCard, world.Board.Cells[8].Star) = (other, otherStar);
            if (masked == 0)
                return;

            world.Tower.IdTower = MaskTower;
            world.Tower.KeikaMasks[1] = KeikaMaskData.Zip(1, masked);
            world.Board.Cells[masked].KeikaMaskId = 1;
        });
        var messages = new Messages();
        Context.RegisterInstance<ISystemMessage>(messages);
        using var actions = Context.Make<CardActionSystem>()!;
        Step(800);
        var board = Ally.WorldEntity.BoardEntity;
        actions.SetSelected(board.FindCell(6));
        actions.DragBegin(board.FindCell(6)!, Main.Transform);
        actions.SelectActionSlot(board.FindCell(8)!, new TouchEvent());
        Assert.Equal(sid, messages.Last);
    }

    [Theory]
    [InlineData(20_000, true, null)]
    [InlineData(1500, false, "ingame_cooltime_msg")]
    public void A_mask_goes_to_no_unit_that_is_about_to_change(int growUpTime, bool takesIt, string? sid)
    {
        Open(prepare: state =>
        {
            var world = state.Player01.World;
            (world.Board.Cells[6].IdCard, world.Board.Cells[6].Star, world.Board.Cells[6].KeikaMaskId) = (Card, 1, 1);
            (world.Board.Cells[7].IdCard, world.Board.Cells[7].Star, world.Board.Cells[7].GrowUpTime) = (GrowingCard, 1, growUpTime);
            world.Tower.IdTower = MaskTower;
            world.Tower.KeikaMasks[1] = KeikaMaskData.Zip(1, 6);
        });
        var messages = new Messages();
        Context.RegisterInstance<ISystemMessage>(messages);
        using var actions = Context.Make<CardActionSystem>()!;
        Step(800);
        var board = Ally.WorldEntity.BoardEntity;
        actions.SetSelected(board.FindCell(6));
        actions.DragBegin(board.FindCell(6)!, Main.Transform);
        actions.SelectActionSlot(board.FindCell(7)!, new TouchEvent());

        Assert.Equal((takesIt, sid), (actions.Selected == null, messages.Last));
    }

    [Fact]
    public void A_summon_is_offered_only_while_it_is_known_where_it_lands()
    {
        OpenField(prepare: static state =>
        {
            foreach (var cell in state.Player01.World.Board.Cells.Values)
                (cell.IdCard, cell.Star) = (Card, 1);
            state.Player01.World.Board.Cells[7].ExpireTick = 1130;
        });
        Step(1000);
        var offered = 0;
        for (var i = 0; i < 40; i++)
        {
            if (i % 10 == 0)
                Change(static state => state.Tick += GameData.StepTick);
            Clock.Advance(10);
            Stage.Step(0.01);
            var isOffered = Ally.WorldEntity.BoardEntity.IsEmptyCellExist.CurrentValue;
            Assert.Equal(isOffered, Game.GetNextSummonIndex() != BoardData.NoCell);
            offered += isOffered ? 1 : 0;
        }

        Assert.InRange(offered, 1, 39);
    }

    [Fact]
    public void A_unit_wears_an_arrow_for_what_it_loses_beyond_all_others()
    {
        Stage.Assets.Add(
            "arrow",
            static id => new Template(
                id,
                () =>
                {
                    var effect = new SceneObject(id);
                    effect.AddComponent(new VFXEntity { IsEndless = true });
                    return effect;
                }
            )
        );
        OpenField(prepare: static state => state.Player01.World.Board.DecisiveDebuff = 1000);
        var arrow = new VFXStateDefine.Data
        {
            id = "arrow",
            templateAsset = "arrow",
            buffType = BuffType.DebuffDmgDown,
            filter = VFXBuffFilter.Unit,
            boardBuff = true,
        };
        Get<VFXSystem>().Object.AddComponent(new VFXStateDefine { Defines = [arrow] });
        Summon(7, Card);
        Step(1500);
        Assert.Equal(0, CountArrows());

        var board = Ally.WorldEntity.BoardEntity.BoardData!;
        board.AddBuff(1, Card, BuffType.DebuffDmgDown, 500);
        board.DoBuffSummary();
        Step(200);
        Assert.Equal(1, CountArrows());

        int CountArrows() =>
            Stage
                .Scenes.Kept.Roots.SelectMany(static root => root.GetComponentsInChildren<VFXEntity>(true))
                .Count(static effect => effect.State == VFXEntity.EState.Playing);
    }

    [Fact]
    public void Nothing_stays_selected_once_its_unit_has_gone_or_one_is_to_be_picked_or_the_battle_is_over()
    {
        Open();
        using var actions = Context.Make<CardActionSystem>()!;
        Summon(6, Card);
        Summon(8, Card);
        Step(800);
        var board = Ally.WorldEntity.BoardEntity;
        actions.SetSelected(board.FindCell(6));
        Leave(6, UnitStateReason.KillUnit, Tick + 100);
        Step(600);
        actions.OnTick(Tick);
        Assert.Null(actions.Selected);

        actions.SetSelected(board.FindCell(8));
        actions.WaitUnitSelect(StandIn.For<ISelectUnitListener>(), false, static _ => false);
        Assert.Null(actions.Selected);

        actions.SetSelected(board.FindCell(8));
        Announce(new ExtGameDiffData { GameState = GameState.End - GameState.Playing });
        Step();
        Assert.Equal((null, BoardEntity.State.Normal, false), (actions.Selected, board.BoardState.CurrentValue, Shown(8)!.CombineDarken));
    }

    [Fact]
    public void Nobody_goes_on_choosing_a_unit_for_a_tower_that_has_fallen()
    {
        Open();
        using var actions = Context.Make<CardActionSystem>()!;
        Summon(8, Card);
        Step(800);
        actions.OnTick(Tick);
        actions.WaitUnitSelect(StandIn.For<ISelectUnitListener>(), true, null);
        Change(static state => state.Player01.World.Tower.Hp = 0);
        Step(200);
        actions.OnTick(Tick);
        Assert.Equal(BoardEntity.State.Normal, Ally.WorldEntity.BoardEntity.BoardState.CurrentValue);
    }

    protected override void Dress(SceneObject side, FactionType faction)
    {
        base.Dress(side, faction);
        if (faction != FactionType.Ally || widgets is null)
            return;

        InterfaceAssets.AddTo(Stage);
        Stage.Scenes.Kept.Add(widgets).AddComponent<Canvas>();
        var context = Stage.Contexts.Get("ingame");
        context.RegisterInstance<IFloatingUIRoot>(widgets.AddComponent<FloatingUIRootBehaviour>());
        context.RegisterInstance(new PresenterTemplateContainer());
        context.RegisterInstance(new ComponentPool(new SceneObject("pool").Transform));
        context.Register<FloatingPresenterFactory>();
    }

    private UnitEntity? Shown(int cell) => Ally.WorldEntity.BoardEntity.FindCell(cell)!.UnitEntity;

    /// <summary>What is to be seen on a cell in each of the next steps.</summary>
    private string[] States(int cell, int steps) =>
        [
            .. Enumerable
                .Range(0, steps)
                .Select(_ =>
                {
                    Step();
                    return string.Join(
                        '+',
                        Entities
                            .Object.GetComponentsInChildren<UnitEntity>()
                            .Where(u => u.Cell?.CellIndex == cell)
                            .Select(static u => u.UnitState)
                    );
                }),
        ];

    private int Seen(int cell)
    {
        Step();
        return Entities.Object.GetComponentsInChildren<UnitEntity>().Count(u => u.Cell?.CellIndex == cell);
    }

    /// <summary>The unit of a cell will be gone at a tick.</summary>
    private void Leave(int cell, UnitStateReason reason, int tick) =>
        Change(state =>
        {
            var unit = state.Player01.World.Board.Cells[cell];
            (unit.ExpireTick, unit.StateReason) = (tick, (int)reason);
        });

    /// <summary>In 500 ticks the unit of a cell will be gone, and 300 later there will be another.</summary>
    private void Follow(int cell, int card, int star, UnitStateReason reason, int reasonArg = 0) =>
        Change(state =>
        {
            var unit = state.Player01.World.Board.Cells[cell];
            unit.ExpireTick = state.Tick + 500;
            (unit.NextIdCard, unit.NextStar, unit.NextActiveTick) = (card, star, state.Tick + 800);
            (unit.StateReason, unit.StateReasonArg) = ((int)reason, reasonArg);
        });

    private sealed class Messages : ISystemMessage
    {
        public string? Last { get; private set; }

        public void ShowMessage(string sid) => Last = sid;

        public void ShowMessageFormat(string sid, params object[] args) => Last = sid;

        public void ShowMessageCustom(TextSetter.Setter setter) { }
    }
}
