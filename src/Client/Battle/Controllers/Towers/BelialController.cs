namespace Vorn.Tiel.HostRender.Controller;

using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Tells the windows what a tower has drawn that bets on stars, and shows the buff that it has won.</summary>
public sealed class BelialController : HRController, IBelialTowerSkill
{
    private readonly ReactiveProperty<int>[] stars = [new(), new(), new()];
    private readonly ReactiveProperty<int> belialBonusStar = new();
    private readonly ReactiveProperty<BuffType> buffType = new();
    private readonly ReactiveProperty<int> buffValue = new();
    private readonly ReactiveProperty<int> buffLv = new();
    private readonly ReactiveProperty<int> buffBonus = new();

    public ReadOnlyReactiveProperty<int> BelialStar00 => stars[0];

    public ReadOnlyReactiveProperty<int> BelialStar01 => stars[1];

    public ReadOnlyReactiveProperty<int> BelialStar02 => stars[2];

    public ReadOnlyReactiveProperty<int> BelialBonusStar => belialBonusStar;

    public ReadOnlyReactiveProperty<BuffType> BuffType => buffType;

    public ReadOnlyReactiveProperty<int> BuffValue => buffValue;

    public ReadOnlyReactiveProperty<int> BuffLv => buffLv;

    public ReadOnlyReactiveProperty<int> BuffBonus => buffBonus;

    /// <summary>Held while the tower has the buff.</summary>
    public Dictionary<BuffType, string> VfxInfos { get; init; } = [];

    public override void Begin()
    {
        base.Begin();
        var animator = Object.GetComponent<Animator>();
        buffType
            .CombineLatest(buffLv, static (type, level) => (type, level))
            .Where(static won => won.type != Host.Enum.BuffType.None)
            .Subscribe(_ => animator?.SetTrigger(AnimTrigger.Attack02))
            .DisposeOnEnd(this);
        buffType.Subscribe(ShowBuff).DisposeOnEnd(this);
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (entity is not TowerEntity { TowerData: { } data })
            return;

        for (var i = 0; i < stars.Length; i++)
            stars[i].Value = data.BelialSn.GetBelialStar(i);
        belialBonusStar.Value = data.BelialBonusStar;
        buffValue.Value = data.BelialBuffValue;
        buffLv.Value = data.BelialBuffLv;
        buffBonus.Value = data.BelialBuffBonus;
        buffType.Value = data.BelialBuffType;
    }

    private void ShowBuff(BuffType won)
    {
        if (Object.GetComponent<VFXPlayer>() is not { } player)
            return;

        foreach (var (type, id) in VfxInfos)
            if (type != won)
                player.Stop(id);
        if (VfxInfos.TryGetValue(won, out var held))
            player.Play(held);
    }
}
