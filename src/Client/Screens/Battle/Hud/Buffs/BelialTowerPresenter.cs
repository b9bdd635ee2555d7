namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The last three numbers that a tower has drawn, and the buff that they are worth.</summary>
[ResourceKey("Slot_Belial_UI")]
public sealed class BelialTowerPresenter : Presenter<IBelialTowerSkill>
{
    private static readonly TimeSpan ChangeTime = TimeSpan.FromSeconds(0.3);

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    /// <summary>There as soon as something has been drawn.</summary>
    [Part]
    private readonly SceneObject root = null!;

    /// <summary>The newest first.</summary>
    [Part]
    private readonly Label num00 = null!;

    /// <inheritdoc cref="num00"/>
    [Part]
    private readonly Label num01 = null!;

    /// <inheritdoc cref="num00"/>
    [Part]
    private readonly Label num02 = null!;

    [Part]
    private readonly SceneObject bonusRoot = null!;

    [Part]
    private readonly Label bonusText = null!;

    [Part]
    private readonly Area notiBuff = null!;

    [Part]
    private readonly Image buffIcon = null!;

    /// <summary>Shows while the buff carries a bonus.</summary>
    [Part]
    private readonly SceneObject bonusActivated = null!;

    private CancellationTokenSource? cancellationTokenSource;
    private (BuffType Type, int Lv) last;

    protected override void OnSetup(IBelialTowerSkill skill)
    {
        last = default;
        notiBuff.Object.SetActive(false);
        skill.BelialStar00.Select(static star => star > 0).SubscribeToGameObjectActive(root).DisposeOnHide(this);
        Follow(skill.BelialStar00, num00);
        Follow(skill.BelialStar01, num01);
        Follow(skill.BelialStar02, num02);
        skill.BelialBonusStar.Subscribe(this, static (star, widget) => widget.ShowBonusStar(star)).DisposeOnHide(this);
        skill.BuffBonus.Select(static bonus => bonus > 0).SubscribeToGameObjectActive(bonusActivated).DisposeOnHide(this);
        skill
            .BuffType.CombineLatest(skill.BuffLv, static (type, lv) => (type, lv))
            .Subscribe(buff => OnBuff(buff.type, buff.lv).FireAndForget())
            .DisposeOnHide(this);
    }

    protected override void OnHide()
    {
        base.OnHide();
        cancellationTokenSource?.Cancel();
    }

    /// <summary>The signs of these buffs on cards. The numbers beside it tell how strong the buff is.</summary>
    private static string GetIconName(BuffType type) =>
        type switch
        {
            BuffType.BuffDmgUp => "attr_buff_dmg_up",
            BuffType.BuffSpeedUp => "attr_buff_spd_atk_up",
            _ => "attr_buff_critical_rate_up",
        };

    /// <summary>What hasn't been drawn yet isn't there: one and two noughts would be a hundred.</summary>
    private void Follow(ReadOnlyReactiveProperty<int> number, Label label) =>
        number
            .Subscribe(
                label,
                static (value, l) =>
                {
                    l.Text = $"{value}";
                    l.Object.SetActive(value > 0);
                    l.Area.Play(Movement.Release);
                }
            )
            .DisposeOnHide(this);

    private void ShowBonusStar(int star)
    {
        bonusRoot.SetActive(star > 0);
        bonusText.Text = $"{star}";
    }

    /// <summary>One buff goes before the next one comes; only the latest is shown in the end.</summary>
    private async Task OnBuff(BuffType type, int lv)
    {
        var next = lv > 0 && type != BuffType.None ? (type, lv) : default;
        if (next == last)
            return;

        cancellationTokenSource?.Cancel();
        cancellationTokenSource = new CancellationTokenSource();
        var token = cancellationTokenSource.Token;
        (var before, last) = (last, next);
        if (before != default)
        {
            notiBuff.Play(Movement.Leave);
            await Task.Delay(ChangeTime, Stage.TimeProvider, token);
        }

        notiBuff.Object.SetActive(next != default);
        if (next == default)
            return;

        buffIcon.Sprite = await spriteAssetContainer.GetSprite(GetIconName(type), true).While(token);
        notiBuff.Play(Movement.Enter);
    }
}
