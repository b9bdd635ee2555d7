namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Shows how often the unit has attacked, which makes it stronger in up to three steps.</summary>
public sealed class WereWolfController : UnitController
{
    private readonly ReactiveProperty<int> snAttack = new();
    private readonly FloatingSlot<FloatingAttackBarPresenter> bar = new();

    /// <summary>What is lit at each step.</summary>
    public SceneObject[] PowerFx { get; init; } = [];

    public override void Begin()
    {
        base.Begin();
        UntilEnd(snAttack, Show);
        WithData(() =>
        {
            if (Card is { SnAttackCount01: > 0 } card)
                bar.Show(this, widget => widget.Show(card.SnAttackCount01, card.SnAttackCount02, card.SnAttackCount03, snAttack));
        });
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Unit!.UnitNewReceived)
            snAttack.Value = Data!.SnAttack;
    }

    public override void End()
    {
        base.End();
        snAttack.Value = 0;
        Light(0);
    }

    /// <summary>A step that the card doesn't have is never reached.</summary>
    private static int GetLevel(ConstCard card, int attacks)
    {
        return Reaches(card.SnAttackCount03) ? 3
            : Reaches(card.SnAttackCount02) ? 2
            : Reaches(card.SnAttackCount01) ? 1
            : 0;

        bool Reaches(int count) => count > 0 && attacks >= count;
    }

    private void Show(int attacks) => Light(Card is { } card ? GetLevel(card, attacks) : 0);

    private void Light(int level)
    {
        for (var i = 0; i < PowerFx.Length; i++)
            PowerFx[i].SetActive(i + 1 == level);
    }
}
