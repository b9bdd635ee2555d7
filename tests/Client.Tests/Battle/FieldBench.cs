namespace Vorn.Tiel.HostRender;

using global::System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Platform;

/// <summary>A bench with boards, roads and decks on both sides, on which the game's own units, mobs and shots are to be seen.</summary>
public abstract class FieldBench : BattleBench
{
    private readonly BattleField field = new(
        new GroundGraphic { Camera = new SceneObject("camera").AddComponent<BattleCamera>() },
        new SceneObject("eye").Transform
    );

    /// <summary>Above all that is shown.</summary>
    protected EntityRoot Entities { get; private set; } = null!;

    /// <summary>Opens the scene with boards and roads where the battle's rule has them.</summary>
    protected void OpenField(GameMode mode = GameMode.pvp_random, Action<GameSyncData>? prepare = null)
    {
        Open(
            mode,
            state =>
            {
                state.IdBand = 13; // all bosses come there
                prepare?.Invoke(state);
            }
        );
        field.Lay(new BattleGround(Game.GameRule!, Model.RoadDistance), Game.RuleType);
    }

    protected T Get<T>()
        where T : class => Context.Resolve<T>()!;

    /// <summary>Puts a mob onto a road, by default the player's.</summary>
    protected void Put(int sn, int mobId, int position = 0, long hp = 100_000, FactionType faction = FactionType.Ally) =>
        Change(state =>
        {
            var mob = GameRuleHelper
                .CreateMobSyncData(Main.GameMode, mobId, 1, state.IdBand, state.Tick + 800, MobCreateType.Rule)!
                .Value.Record;
            (mob.Pos, mob.LastPos, mob.Hp, mob.PredictHp, mob.MaxHp) = (position, position, hp, hp, hp);
            (faction == FactionType.Ally ? state.Player01 : state.Player02).World.Road.Mobs.Add(sn, mob);
        });

    protected override void Dress(SceneObject side, FactionType faction)
    {
        if (faction == FactionType.Ally)
        {
            BattleTemplates.AddTo(Stage.Assets);
            Entities = Add("entities").AddComponent<EntityRoot>();
            var context = Stage.Contexts.Get("ingame");
            context.RegisterInstance(Tables);
            context.RegisterInstance(Entities);
            context.RegisterInstance(PerformanceSetting.Load());
            context.Register<UnitEntityFactory>();
            context.Register<TowerEntityFactory>();
            context.Register<MobSystem>();
            context.Register<MobEntityFactory>();
            context.Register<ProjectileSystem>();
            context.Register<ProjectileFactory>();
            context.Register<ObstacleSystem>();
            context.Register<ObstacleFactory>();
        }

        field.Add(side);
        var deck = new SceneObject("deck");
        deck.Transform.SetParent(side.Transform);
        deck.AddComponent<DeckEntity>();
    }
}
