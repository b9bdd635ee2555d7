namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using R3;
using SkiaSharp;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;
using Vorn.Tiel.UI.Samples;

/// <summary>What changes in the battle's record, its interface shows.</summary>
public sealed class HudTests : FieldBench
{
    private const int UnitChoosingTower = 24007;

    private HUDInGamePresenter hud = null!;
    private readonly Questions questions = new();
    private IRaidModel? raidModel;
    private IGameTicketModel? ticketModel;

    public HudTests() => InterfaceAssets.AddTo(Stage);

    [Fact]
    public void The_summon_button_knows_what_keeps_the_player_from_summoning()
    {
        Show("HUD_InGame");
        var cost = int.Parse(Text("summonManaText"));
        Set(mana: cost);
        Assert.Equal(ESummonButtonState.CanSummon, hud.CanSummonState!.CurrentValue);
        Set(mana: cost - 1);
        Assert.Equal(
            (ESummonButtonState.InsufficientMana, $"{cost - 1}"),
            (hud.CanSummonState.CurrentValue, Text("manaText", Find("manaNotices")))
        );
        Find("summonButton").GetComponent<Button>()!.Click();
        Assert.True(Find("lackText").IsActive);
        Step(1500);
        Assert.False(Find("lackText").IsActive);

        for (var cell = 0; cell < 15; cell++)
            Summon(cell, 11001);
        Step(1600);
        Assert.Equal(ESummonButtonState.InsufficientBoard, hud.CanSummonState.CurrentValue);
        Assert.Equal((true, false), (Find("fullText").IsActive, Find("summonManaText").IsActive));

        Change(static state => state.Player01.World.Tower.Hp = 0);
        Step(200);
        Assert.Equal(ESummonButtonState.PlayerCannotAction, hud.CanSummonState.CurrentValue);
    }

    [Fact]
    public void Waves_and_the_last_seconds_before_a_boss_are_told()
    {
        Show("HUD_InGame");
        var wavePerRound = GameRuleHelper.GetWavePerRound(Main.GameMode);
        Change(state => (state.Wave, state.WaveStartTick, state.NextIdBoss) = (wavePerRound - 1, state.Tick, 4002));
        Step(400);
        Assert.Equal(($"{wavePerRound - 1}", "Round 1"), (Text("waveText"), Text("roundTextSetter")));
        var countdown = Find("clipBossCountdown");
        Assert.False(countdown.IsActive);

        for (var i = 0; i < 300 && !countdown.IsActive; i++)
            Step();
        Assert.Equal("5", Text("textSetter", countdown));
        Step(4000);
        Assert.Equal("1", Text("textSetter", countdown));
        Step(1500);
        Assert.False(countdown.IsActive);
    }

    [Theory]
    [InlineData(GameMode.inf_random, "inf", 0)]
    [InlineData(GameMode.inf_random, "inf", 5)]
    [InlineData(GameMode.inf_hard_random, "inf_hard", 0)]
    public void What_an_endless_battle_has_brought_so_far_is_what_its_result_pays(GameMode mode, string kind, int tokensOfWeek)
    {
        raidModel = StandIn.For<IRaidModel>(("WeeklyToken", new ReactiveProperty<int>(tokensOfWeek)));
        Show("HUD_InGame_PVE", mode);
        var wavePerRound = GameRuleHelper.GetWavePerRound(mode);
        var gold = Tables.GetTableMap().GetTable<TableCommon>()[$"{kind}_reward_gold"].v.Split(';').Select(int.Parse).ToArray();
        for (var wave = 1; wave <= 7 * wavePerRound + 1; wave += wave % wavePerRound == 0 ? 1 : wavePerRound - 1)
        {
            Change(state => (state.Wave, state.WaveStartTick) = (wave, state.Tick));
            Step(2000);
            if (wave % wavePerRound == 0)
                BeatBoss(wave);
            else
                Check(wave, (wave - 1) / wavePerRound);
        }

        void BeatBoss(int wave)
        {
            Put(wave, 4003);
            Step(1500);
            Check(wave, (wave - 1) / wavePerRound);
            Change(static state => state.Player01.World.Road.Mobs.Clear());
            Step(3000);
        }

        void Check(int wave, int rounds)
        {
            var coins = Tables.GetIntValueOrDefault($"{kind}_reward_gold_default", 0) + EndlessRewards.SumGold(gold, rounds);
            var box = wave > Tables.GetIntValueOrDefault($"{kind}_victory_bag_wave", 0) ? 1 : 0;
            var tokens = Math.Min(rounds / 3, 6 - tokensOfWeek);
            Assert.Equal((wave, $"{coins:N0}", $"{box}", $"{tokens}"), (wave, Text("coinText"), Text("dropBoxText"), Text("raidCoinText")));
        }
    }

    [Fact]
    public void Without_a_ticket_an_endless_battle_counts_no_gold()
    {
        ticketModel = StandIn.For<IGameTicketModel>(("GetCurTicketCount", new ReactiveProperty<int>(0)), ("CanPay", false));
        Show("HUD_InGame_PVE", GameMode.inf_random);
        Change(static state => (state.Wave, state.WaveStartTick) = (31, state.Tick));
        Step(2000);
        Assert.Equal(("0", "0", "0"), (Text("coinText"), Text("dropBoxText"), Text("raidCoinText")));
    }

    [Fact]
    public void Items_stay_under_the_finger_when_the_last_place_fills()
    {
        Show("HUD_InGame_RaceTrack", GameMode.racetrack_random);
        Find("usableFullFx").SetActive(false);
        var place = Place();
        Find("usableFullFx").SetActive(true);
        Assert.Equal(place, Place());

        SKRect Place()
        {
            Stage.Canvases.Layout();
            return ((Area)Find("usableAlly").Transform).CanvasRect;
        }
    }

    [Fact]
    public void Others_are_awaited_once_the_rival_has_been_seen()
    {
        Show("HUD_InGame");
        hud.Hide(); // for as long as the greeting lasts
        var windows = Stage.Scenes.Kept.Add(SceneObject.OnCanvas("windows"));
        windows.AddComponent<Canvas>();
        Context.RegisterInstance(new UIRoot(windows.Transform, false));
        Context.Register<PresenterTemplateContainer>();
        Context.Register<RootCanvasPresenterFactory>();
        Context.RegisterInstance(hud);
        using var clips = Context.Make<BattleClips>()!;
        clips.ShowWaitingStart(new ReactiveProperty<GameState>(GameState.Waiting));
        Step(1000);
        Assert.Null(windows.GetComponentInChildren<ClipInGameWaitingStartPresenter>(true));
        hud.Show();
        Step(200);
        Assert.True(windows.GetComponentInChildren<ClipInGameWaitingStartPresenter>(true)?.IsShow);
    }

    [Fact]
    public void The_last_round_has_no_boss_but_a_heart_that_decides()
    {
        Show("HUD_InGame");
        var rounds = GameRuleHelper.GetMaxRound(Main.RuleType);
        var lastWave = GameRuleHelper.GetWavePerRound(Main.GameMode) * rounds;
        Change(state => (state.Wave, state.WaveStartTick, state.NextIdBoss) = (lastWave, state.Tick, 4002));
        Step(400);
        Assert.Equal((true, false), (Find("bossRoot").IsActive, Find("suddenDeathRoot").IsActive));
        Change(state => (state.Wave, state.WaveStartTick) = (lastWave + 1, state.Tick));
        Step(400);
        Assert.Equal((false, true), (Find("bossRoot").IsActive, Find("suddenDeathRoot").IsActive));
    }

    [Fact]
    public void Mana_that_comes_in_quickly_is_added_up_so_that_it_can_be_read()
    {
        var model = Show("HUD_InGame");
        model.ShowManaObtainTxt(12);
        Step(200);
        model.ShowManaObtainTxt(12);
        Assert.Equal("+24", Text("gainText"));
        Step(1500);
        Assert.False(Find("gainText").IsActive);
        model.ShowManaObtainTxt(5);
        Assert.Equal("+5", Text("gainText"));
    }

    [Fact]
    public void However_much_a_player_says_in_a_frame_only_the_last_of_it_takes_time()
    {
        Show("HUD_InGame");
        var emoticon = Find("enemyEmoticon").GetComponent<ClipEmoticonPresenter>()!;
        var shown = 0;
        using var watching = emoticon.OnShowAsObservable().Subscribe(_ => shown++);
        int[] ids = [.. Tables.GetTable<TableEmote>().Take(2).Select(static row => row.id_emote)];
        for (var i = 0; i < 50; i++)
            Announce(new EventSendEmoticon { IdUser = 2, IdEmote = ids[i % 2] });
        Step();
        Assert.Equal((1, ids[1]), (shown, emoticon.Object.GetComponentInChildren<EmoteView>()!.Id));
    }

    [Theory]
    [InlineData("HUD_InGame_PVE", GameMode.inf_random)]
    [InlineData("HUD_InGame_Push", GameMode.push_random)]
    [InlineData("HUD_InGame_RaceTrack", GameMode.racetrack_random)]
    [InlineData("HUD_InGame_Raid", GameMode.raid_random_01)]
    public void Every_modes_interface_can_be_shown_hidden_and_shown_again(string key, GameMode mode)
    {
        var log = Logged(() =>
        {
            Show(key, mode);
            Step(400);
            hud.Hide();
            hud.Show();
            Step(400);
        });
        Assert.DoesNotContain(log, static line => line.StartsWith("Error"));
    }

    [Fact]
    public void Whoever_comes_back_sees_lost_hearts_and_that_the_tower_is_ready()
    {
        Show("HUD_InGame", prepare: static state => (state.Wave, state.Player01.World.Tower.IdTower) = (1, UnitChoosingTower));
        Change(static state => state.Player02.World.Tower.Hp--);
        Step(6000);
        hud.Hide();
        Summon(7, 11001);
        Step(1000);
        hud.Show();
        Step(200);
        Assert.Equal(3, Find("enemyTowerHPPresenter").GetComponentsInChildren<Image>().Count);
        Assert.Equal(SKColors.White, Find("iconImage", Find("allyTowerSlotCard")).GetComponent<FigureView>()!.Colour);
    }

    [Fact]
    public void A_tower_in_which_nobody_lives_asks_for_no_mana()
    {
        Show("HUD_InGame", prepare: static state => state.Player01.World.Tower.IdTower = ConstCommon.blank_id_tower);
        Set(mana: 0);
        var tower = Find("allyTowerSlotCard");
        Assert.False(Find("costRoot", tower).IsActive);
        Find("button", tower).GetComponent<Button>()!.Click();
        Assert.False(Find("lackText").IsActive);
    }

    [Fact]
    public void A_tap_beside_the_units_buys_nothing_while_one_is_to_be_chosen()
    {
        var model = Show("HUD_InGame", prepare: static state => (state.Wave, state.Player01.World.Mana) = (1, 1000));
        Summon(7, 11001);
        Step(1000);
        var picture = Stage.Scenes.Kept.Add(SceneObject.OnCanvas("picture"));
        Context.RegisterInstance<IGlobalTouchEvent>(picture.AddComponent(new CameraScaler { Camera = Get<BattleCamera>() }));
        using var actions = Context.Make<CardActionSystem>()!;
        actions.WaitUnitSelect(StandIn.For<ISelectUnitListener>(), true, null);
        foreach (var button in new[] { Find("summonButton"), Find("button", Find("allyUnitSlotCards")) })
        {
            var place = button.GetComponent<Button>()!.Area.CanvasRect;
            Stage.Pointer.Down(new Vector2(place.MidX, place.MidY));
            Stage.Pointer.Up(new Vector2(place.MidX, place.MidY));
            Step(200);
        }

        Assert.Equal((1000, BoardEntity.State.SelectUnit), (model.Mana.CurrentValue, model.PlayerBoardState.CurrentValue));
    }

    [Theory]
    [InlineData(BattleType.Normal, 1)]
    [InlineData(BattleType.Replay, 0)]
    public void Cards_of_a_recorded_battle_answer_no_taps(BattleType type, int answers)
    {
        var model = Show("HUD_InGame", prepare: static state => (state.Wave, state.Player01.World.Mana) = (1, 1000), type: type);
        var asked = 0;
        using var listening = model.OnRequestPowerUp.Subscribe(_ => asked++);
        Find("button", Find("allyUnitSlotCards")).GetComponent<Button>()!.Click();
        Assert.Equal(answers, asked);
    }

    [Fact]
    public void Nobody_is_asked_any_more_whether_to_leave_a_battle_that_has_ended()
    {
        Show("HUD_InGame", type: BattleType.Practice);
        Find("exitButton").GetComponent<Button>()!.Click();
        Assert.False(questions.TakenBack.IsCancellationRequested);
        Announce(new ExtGameDiffData { GameState = GameState.End - GameState.Playing });
        Step();
        Assert.True(questions.TakenBack.IsCancellationRequested);
    }

    [Theory]
    [InlineData(14015, 2, "None")]
    [InlineData(14015, 3, "Some")] // twenty stars
    [InlineData(15003, 3, "None")]
    [InlineData(15003, 5, "Some")] // five units
    public void A_cards_badge_changes_when_its_units_grow_by_each_other(int card, int units, string state)
    {
        Show("HUD_InGame", prepare: start => start.Player01.Deck.Slots[0].IdCard = card);
        for (var cell = 0; cell < units; cell++)
            Summon(cell, card, 7);
        Step(2500);
        Assert.Equal(state, Find("powerState").GetComponent<StateActivator>()!.CurrentState);
    }

    [Fact]
    public void Common_hits_on_a_crowd_leave_room_for_those_that_matter()
    {
        Open();
        var numbers = new SceneObject("numbers").AddComponent<DamageTextManager>();
        Stage.Scenes.Kept.Add(numbers.Object);
        for (var i = 0; i < 20; i++)
            numbers.ShowDamageText(100 + i, DamageTextType.Normal, null, new SceneObject("mob").Transform, Vector3.Zero);
        var shown = numbers.DamageTextCount;
        Assert.InRange(shown, 3, 8);
        numbers.ShowDamageText(999, DamageTextType.Critical, null, numbers.Transform, Vector3.Zero);
        Assert.Equal(shown + 1, numbers.DamageTextCount);
        numbers.ShowDamageText(999, DamageTextType.Critical, null, numbers.Transform, Vector3.Zero);
        Assert.Equal(shown + 1, numbers.DamageTextCount); // blows in quick succession are one number
    }

    protected override void Dress(SceneObject side, FactionType faction)
    {
        base.Dress(side, faction);
        if (faction != FactionType.Ally)
            return;

        Stage.Contexts.Get("ingame").RegisterInstance<ISystemPopup>(questions);
        if (raidModel != null)
            Stage.Contexts.Get("ingame").RegisterInstance(raidModel);
        if (faction == FactionType.Ally && ticketModel != null)
            Stage.Contexts.Get("ingame").RegisterInstance(ticketModel);
    }

    private InGameModel Show(
        string key,
        GameMode mode = GameMode.pvp_random,
        Action<GameSyncData>? prepare = null,
        BattleType type = BattleType.Normal
    )
    {
        OpenField(mode, prepare);
        var model = CreateModel(Main, Game, type);
        model.OnDataInit();
        Context.RegisterInstance<IInGameModel>(model);
        Context.RegisterInstance<ISpriteAssetContainer>(new SpriteAssetContainer(""));
        Context.RegisterInstance<IInGamePlayerScoreModel>(new InGameInGamePlayerScoreModel());
        Context.RegisterInstance<IInGameBossRaidModel>(new InGameBossRaidModel(Main));
        var canvas = Stage.Scenes.Kept.Add(SceneObject.OnCanvas("canvas"));
        canvas.AddComponent<Canvas>();
        hud = Stage.Assets.LoadAsync<Template>(key).GetAwaiter().GetResult()!.Instantiate<HUDInGamePresenter>(canvas.Transform);
        hud.Show();
        Step(200);
        return model;
    }

    private void Set(int mana)
    {
        Change(state => state.Player01.World.Mana = mana);
        Step(200);
    }

    /// <summary>Nobody answers them.</summary>
    private sealed class Questions : ISystemPopup
    {
        public CancellationToken TakenBack { get; private set; }

        public Task<ESystemPopupResult> Show(TextSetter.Setter setter, ESystemPopupType type) => Show(setter, default, type);

        public Task<ESystemPopupResult> ShowAsSid(string sid, ESystemPopupType type) => Show(TextSetter.FromSid(sid), type);

        public Task ShowShutDownPopup(TextSetter.Setter setter) => Show(setter, ESystemPopupType.Yes);

        public Task<ESystemPopupResult> Show(TextSetter.Setter setter, CancellationToken cancellationToken, ESystemPopupType type)
        {
            TakenBack = cancellationToken;
            return new TaskCompletionSource<ESystemPopupResult>().Task.WaitAsync(cancellationToken);
        }
    }

    private SceneObject Find(string name, SceneObject? below = null) =>
        FindPart(name, below ?? hud.Object) ?? throw new InvalidOperationException($"There is no part \"{name}\".");

    private static SceneObject? FindPart(string name, SceneObject at) =>
        at.Name == name
            ? at
            : Enumerable
                .Range(0, at.Transform.ChildCount)
                .Select(i => FindPart(name, at.Transform.GetChild(i).Object))
                .FirstOrDefault(static found => found != null);

    private string Text(string name, SceneObject? below = null) => Find(name, below).GetComponent<Label>()!.Text;
}
