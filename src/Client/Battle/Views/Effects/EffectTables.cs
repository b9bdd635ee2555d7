namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using static EffectWords;

/// <summary>Which effect belongs to which card, buff or boss, as <c>content/effects/tables.txt</c> says.</summary>
public sealed class EffectTables
{
    public const string Name = "tables.txt";

    private static readonly Lazy<EffectTables> Loaded = new(static () =>
    {
        var tables = new EffectTables();
        Load(Name, tables.Take);
        return tables;
    });

    private readonly List<Func<RoadBuffVFX>> roads = [];

    public static EffectTables Current => Loaded.Value;

    public List<StateVFXData> States { get; } = [];

    /// <summary>What a board gives to all units with as many stars.</summary>
    public List<VFXStateDefine.Data> BoardBuffs { get; } = [];

    public List<VFXChainData> Chains { get; } = [];

    public List<HitVFXData> Hits { get; } = [];

    public List<MobAddAttackVFXData> Strikes { get; } = [];

    public List<SummonForeNoticeVFXData> Summons { get; } = [];

    /// <summary>By card: what its merges set off all around, where nothing flies.</summary>
    public Dictionary<int, string> Merges { get; } = [];

    /// <summary>What lies on cells, whoever stands there.</summary>
    public List<FloorBuffVFXData> Floors { get; } = [];

    /// <summary>Lines of a board that bosses strike.</summary>
    public List<LineForecast> BossLines { get; } = [];

    /// <summary>Lines of a board that cards strike.</summary>
    public List<LineForecast> CardLines { get; } = [];

    /// <summary>The effects that the tables name, each as often as it stands there.</summary>
    public List<string> Named { get; } = [];

    public static EffectTables Read(IEnumerable<string> lines, Action<string> report)
    {
        var tables = new EffectTables();
        EffectWords.Read(Name, lines, tables.Take, report);
        return tables;
    }

    /// <summary>Each road has its own: they remember how strong they are.</summary>
    public List<RoadBuffVFX> MakeRoadEffects() => roads.ConvertAll(static make => make());

    /// <summary>Puts the tables, and the players that use them, onto the effect system's object.</summary>
    public void AddTo(SceneObject effects)
    {
        effects.AddComponent(new VFXStateEntities { StateVFXDataList = States });
        effects.AddComponent(new VFXStateDefine { Defines = BoardBuffs });
        effects.AddComponent(new FloorBuffVFXDataContainer { FloorBuffVFXDataList = Floors });
        effects.AddComponent(new VFXHit { HitVFXDataList = Hits });
        effects.AddComponent(new VFXMobAddAttack { MobAddAttackVFXDataList = Strikes });
        effects.AddComponent(new ChainVFXPlayer { Entries = Chains });
        effects.AddComponent<CommonVFXPlayer>();
    }

    private bool Take(string line)
    {
        var words = Split(line);
        switch (words)
        {
            case ["state", var buff, var filter, var effect]:
                var state = Entry<StateVFXData>(effect);
                (state.buffType, state.filter) = ((VFXBuffType)Word<BuffType>(buff), Word<VFXBuffFilter>(filter));
                States.Add(state);
                break;
            case ["shots", var buff, var effect]:
                var shots = Entry<StateVFXData>(effect);
                shots.filter = VFXBuffFilter.Unit;
                shots.buffType = Word<BuffType>(buff) switch
                {
                    BuffType.DebuffSlow => VFXBuffType.BuffSlow,
                    BuffType.DebuffInstantDeath => VFXBuffType.BuffInstantDeath,
                    BuffType.DebuffSlowEx => VFXBuffType.BuffSlowEx,
                    var curse => (VFXBuffType)curse,
                };
                States.Add(shots);
                break;
            case ["board", var buff, var effect]:
                var board = Entry<VFXStateDefine.Data>(effect);
                (board.buffType, board.filter, board.boardBuff) = (Word<BuffType>(buff), VFXBuffFilter.Unit, true);
                BoardBuffs.Add(board);
                break;
            case ["chain", var card, "unit" or "mob", var effect]:
                var chain = Entry<VFXChainData>(effect);
                chain.cardId = (int)Number(card);
                chain.type = words[2] == "unit" ? VFXChainData.Type.ChainFromUnit : VFXChainData.Type.Chain;
                Chains.Add(chain);
                break;
            case ["hit", var card, "attack" or "skill" or "heal", var effect]:
                var hit = Entry<HitVFXData>(effect);
                (hit.CardId, hit.Skill, hit.Heal) = ((int)Number(card), words[2] != "attack", words[2] == "heal");
                Hits.Add(hit);
                break;
            case ["strike", var card, var effect]:
                var strike = Entry<MobAddAttackVFXData>(effect);
                strike.cardId = (int)Number(card);
                Strikes.Add(strike);
                break;
            case ["merge", var card, var effect]:
                Named.Add(effect);
                Merges.Add((int)Number(card), effect);
                break;
            case ["summon", var card, var effect]:
                var summon = Entry<SummonForeNoticeVFXData>(effect);
                summon.cardId = (int)Number(card);
                Summons.Add(summon);
                break;
            case ["floor", var card, var buff, var count, var from, var to, var effect]:
                var floor = Entry<FloorBuffVFXData>(effect);
                (floor.cardId, floor.buffType) = ((int)Number(card), Word<BuffType>(buff));
                floor.cond = new FloorBuffVFXData.Condition(Word<ConditionType>(count + "Cnt"), (int)Number(from), (int)Number(to));
                Floors.Add(floor);
                break;
            case ["road", var card, var buff, var maximum, var effect, .. var rest] when rest.Length <= 1:
                var (cardId, buffType, most) = ((int)Number(card), Word<BuffType>(buff), (int)Number(maximum));
                Named.Add(effect);
                roads.Add(() => new RoadBuffVFX(cardId, buffType, effect, most, rest is [var trigger] ? trigger : ""));
                break;
            case ["line", "boss" or "card", var id, var column, var row]:
                Named.AddRange([column, row]);
                (words[1] == "boss" ? BossLines : CardLines).Add(new LineForecast((int)Number(id), column, row));
                break;
            default:
                throw new FormatException($"expected a table, its key and an effect, found \"{line}\"");
        }

        return true;
    }

    private static T Word<T>(string word)
        where T : struct, Enum =>
        Enum.TryParse<T>(word, true, out var value) ? value : throw new FormatException($"there is no {typeof(T).Name} {word}");

    private T Entry<T>(string effect)
        where T : VFXData, new()
    {
        Named.Add(effect);
        return EffectTemplate.Entry<T>(effect);
    }
}
