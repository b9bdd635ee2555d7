namespace Vorn.Tiel.HostRender.View;

using global::System.Globalization;
using global::System.IO;
using global::System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Deeds;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Replay;
using Vorn.Tiel.UI;

/// <summary>The scene in which battles are shown.</summary>
public static class InGameScene
{
    private const string CardPrefix = "battle/card/";
    private const string DeedPrefix = "battle/deed/";
    private const string BossPrefix = "battle/boss/";
    private const string ReplayPrefix = "battle/replay/";

    /// <summary>Who has few crowns meets bots that know little, and the next ones aren't perfect either.</summary>
    private static readonly AIConfig FirstOpponents = new()
    {
        settings =
        [
            new()
            {
                arena = 1,
                powerUpLimit = 1,
                enableTowerSkill = false,
            },
            new()
            {
                arena = 2,
                powerUpLimit = 3,
                enableTowerSkill = true,
            },
        ],
    };

    /// <summary>One for each scene in which the player fights.</summary>
    private static readonly GameMode[] Played =
    [
        GameMode.pvp_random,
        GameMode.inf_random,
        GameMode.push_random,
        GameMode.racetrack_random,
        GameMode.raid_random_01,
    ];

    /// <summary>
    /// "battle" lets two computer players fight; "battle/MODE" does it in another mode, "battle/crowded" with all that can be there,
    /// "battle/card/14015" with one card in every cell, "battle/card/24003" with that tower, "battle/deed/14008" with what its file says that it does,
    /// "battle/deed/11001-2" with its second deed, "battle/deed/11001-rune" with that of its special rune, "battle/boss/4002" with one boss, "battle/replay/FILE" a battle that was recorded.
    /// </summary>
    public static void Define(Stage stage)
    {
        BattleTemplates.AddTo(stage.Assets);
        stage.Scenes.Define("battle", static scene => Build(scene, GameMode.pvp_random));
        stage.Scenes.Define("battle/effects", EffectsGallery.Build);
        stage.Scenes.Define("battle/shots", ShotsGallery.Build);
        stage.Scenes.Define("battle/crowded", static scene => Build(scene, GameMode.pvp_random).AddComponent(new CrowdedBattle()));
        stage.Scenes.DefineFolder(
            CardPrefix,
            static scene =>
            {
                var cardId = DeedFile.ReadCardId(scene.Name[CardPrefix.Length..]);
                var battle = Build(scene, GameMode.pvp_random, player: TrialPlayers.Player(cardId));
                if (!TrialPlayers.IsTower(cardId))
                    battle.AddComponent(new CrowdedBattle { CardId = cardId });
            }
        );
        stage.Scenes.DefineFolder(
            DeedPrefix,
            static scene =>
            {
                var path = scene.Name[DeedPrefix.Length..].Split('-');
                var deeds = DeedFile.Read(DeedFile.ReadCardId(path[0])).Deeds;
                var told = path is [_, "rune"]
                    ? deeds.FirstOrDefault(static deed => deed.IsSpecial)
                    : deeds.ElementAtOrDefault(path is [_, var number] ? int.Parse(number, CultureInfo.InvariantCulture) - 1 : 0);
                if (told is null)
                    throw new global::System.ArgumentException($"The file of card {path[0]} has no such deed.");

                Build(scene, told.Mode, told: told).AddComponent(new DeedBattle { Deed = told.Deed });
            }
        );
        stage.Scenes.DefineFolder(
            BossPrefix,
            static scene =>
                Build(scene, GameMode.pvp_random).AddComponent(new BossBattle { MobId = ReadMobId(scene.Name[BossPrefix.Length..]) })
        );
        stage.Scenes.DefineFolder(
            ReplayPrefix,
            static scene => Build(scene, GameMode.pvp_random, isPlayed: true, replay: FindReplay(scene.Name[ReplayPrefix.Length..]))
        );
        foreach (
            var mode in new[]
            {
                GameMode.inf_random,
                GameMode.push_random,
                GameMode.racetrack_random,
                GameMode.raid_random_01,
                GameMode.raid_random_02,
                GameMode.challenge_boss_rush_01,
                GameMode.challenge_star_down_over_time,
                GameMode.challenge_death_over_time,
                GameMode.challenge_mana_cap_00,
                GameMode.challenge_mob_rush_mana_kill_01,
            }
        )
            stage.Scenes.Define($"battle/{mode}", scene => Build(scene, mode));
        foreach (var mode in Played)
            stage.Scenes.Define(SceneProcessor.SceneNameFromGameMode(mode), scene => Build(scene, mode, isPlayed: true));
    }

    private static string FindReplay(string name)
    {
        var folder = Path.Join(UserFolder.Open().Path, "replay");
        return ReplayInfoController.FindFiles(folder, ofHosts: true, ofClients: true).FirstOrDefault(path => Path.GetFileName(path) == name)
            ?? throw new global::System.ArgumentException(
                $"There is no recorded battle \"{name}\" in {folder}. The scene \"replay\" lists what is there."
            );
    }

    private static int ReadMobId(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var id)
        && File.ReadLines(Path.Join(global::System.AppContext.BaseDirectory, "content", "looks", "mobs.txt"))
            .Any(line => line.StartsWith($"{id} ", global::System.StringComparison.Ordinal))
            ? id
            : throw new global::System.ArgumentException($"No file in content/mobs has the number \"{text}\". 4002 is one.");

    /// <param name="scene">Gets the battle.</param>
    /// <param name="mode">What is played on this device.</param>
    /// <param name="isOnline">Whether the session is in a battle on a host already, where others play the other side.</param>
    /// <param name="player">Who plays at this device, where nobody is logged in.</param>
    /// <param name="isPlayed">Whether somebody sits at this device; otherwise the computer plays this side, too.</param>
    /// <param name="replay">The path of a recorded battle to show instead.</param>
    /// <param name="told">What both players must bring.</param>
    internal static SceneObject Build(
        Platform.Scene scene,
        GameMode mode,
        bool isOnline = false,
        NpcPlayer? player = null,
        bool isPlayed = false,
        string replay = "",
        TrialDeed? told = null
    )
    {
        var trial = told is null ? (Player: player ?? TrialPlayers.Player(), Rival: TrialPlayers.Opponent) : TrialPlayers.For(told.Deed);
        var root = new SceneObject("battle");
        var effects = Below(root, "effects").AddComponent(new VFXSystem { CommonEntries = EffectTemplate.CommonEntries() });
        EffectTables.Current.AddTo(effects.Object);
        var place = Below(root, "camera place");
        var eye = Below(place, "camera");
        var camera = eye.AddComponent<BattleCamera>();
        eye.AddComponent(new CameraEntity { TargetCamera = camera });
        eye.AddComponent(new Animator { Motion = "camera" });
        var ground = Below(root, "ground").AddComponent(new GroundGraphic { Camera = camera });
        ground.Object.AddComponent(new Animator { Motion = "background" });
        ground.Object.AddComponent<VFXPlayer>();
        ground.Object.AddComponent(new GroundShade(ground, FactionType.Ally));
        var enemyGround = Below(ground.Object, "enemy ground");
        enemyGround.AddComponent(new GroundShade(ground, FactionType.Enemy));
        var field = new BattleField(ground, place.Transform);
        var main = root.AddComponent(new HRMain { AIConfig = isPlayed ? FirstOpponents : null });
        foreach (var faction in new[] { FactionType.Ally, FactionType.Enemy })
        {
            var side = Below(root, $"{faction}");
            main.players.Add(
                side.AddComponent(
                    new PlayerEntity { serializedFaction = faction, RunAI = !isPlayed && (!isOnline || faction == FactionType.Ally) }
                )
            );
            field.Add(side);
            Below(side, "deck").AddComponent<DeckEntity>();
        }

        var canvas = AddCanvas(scene, "battle canvas", CanvasOrder.Scene);
        var scaler = canvas.AddComponent(new CameraScaler { Camera = camera, Receivers = field.Cells });
        canvas.AddComponent(new BattleScreen { Camera = camera, TakesPointer = true });
        var floating = SceneObject.OnCanvas("floating", canvas.Transform).AddComponent<FloatingUIRootBehaviour>();
        var hud = AddCanvas(scene, "hud canvas", CanvasOrder.Scene);

        var hudPresenter = MakeHud(mode, hud.Transform);
        var tooltips = scene.Add(InterfaceServices.Make("Tooltip_Root"));

        var flow = new InGameMode
        {
            GameMode = mode,
            Player = isPlayed && player is null ? new NpcPlayer() : trial.Player,
            Field = field,
            HudInGamePresenter = hudPresenter,
        };
        var picture = new BattlePicture();
        var initiator = root.AddComponent(
            new InGameContextInitiator
            {
                System = main,
                Flow = flow,
                EntityRoot = Below(root, "entities").AddComponent<EntityRoot>(),
                RoadAnchor = field.Crossings,
                Background = ground.Object.AddComponent(new BackgroundViewData { EnemyBackGround = enemyGround }),
                VFXSystem = effects,
                Picture = picture,
                Camera = camera,
                FloatingRoot = floating,
                CameraScaler = scaler,
                Hud = hudPresenter,
                InGameUIRoot = AddCanvas(scene, "windows canvas", CanvasOrder.Windows).Transform,
                TooltipCanvasRoot = tooltips.Transform,
                DamageTexts = Below(root, "damage").AddComponent<DamageTextManager>(),
                DefaultSceneParameter = new InGameSceneParameter
                {
                    bot = trial.Rival,
                    Runes = told is { IsSpecial: true } ? [TrialPlayers.SpecialRune(told.Deed.CardId)] : [],
                    preload = true,
                    randomSeed = 7,
                    battleType = replay.Length > 0 ? BattleType.Replay : BattleType.Normal,
                    autoStart = replay.Length == 0,
                    replayFilePath = replay,
                },
            }
        );
        root.AddComponent(new BootStrap(root.AddComponent<LocalContextInitiator>(), initiator));
        root.AddComponent<BattleMusic>();
        root.AddComponent(flow);
        scene.Add(root);
        return root;
    }

    private static SceneObject AddCanvas(Platform.Scene scene, string name, int order)
    {
        var canvas = SceneObject.OnCanvas(name);
        canvas.AddComponent(new Canvas { Order = order });
        return scene.Add(canvas);
    }

    private static HUDInGamePresenter MakeHud(GameMode mode, Transform parent)
    {
        var key = mode.ToRuleType() switch
        {
            RuleType.Coop => "HUD_InGame_PVE",
            RuleType.Raid => "HUD_InGame_Raid",
            RuleType.Racetrack => "HUD_InGame_RaceTrack",
            RuleType.Push => "HUD_InGame_Push",
            _ => "HUD_InGame",
        };
        var template =
            Stage.Current.Assets.LoadAsync<Template>(key).GetAwaiter().GetResult()
            ?? throw new global::System.InvalidOperationException($"There is no template \"{key}\", and without it nobody can play.");
        return template.Instantiate<HUDInGamePresenter>(parent);
    }

    private static SceneObject Below(SceneObject parent, string name)
    {
        var made = new SceneObject(name);
        made.Transform.SetParent(parent.Transform, false);
        return made;
    }
}
