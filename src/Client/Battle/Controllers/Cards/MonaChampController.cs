namespace Vorn.Tiel.HostRender.Controller;

using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Strengthens the units at its corners, the more the longer it stands and the more it has attacked.</summary>
public sealed class MonaChampController : UnitController
{
    private readonly ReactiveProperty<int> snAttack = new();
    private readonly ReactiveProperty<int> reinforce = new();
    private readonly ReactiveProperty<bool>[] corners = [new(), new(), new(), new()];
    private readonly FloatingSlot<FloatingAttackBarPresenter> bar = new();

    /// <summary>One for each step of its strength, from the first on.</summary>
    public List<SceneObject> ReinforceDataList { get; init; } = [];

    /// <summary>As the player sees it: front left, front right, back left, back right.</summary>
    public List<SceneObject> Corners { get; init; } = [];

    public override void OnAwake()
    {
        base.OnAwake();
        Always(reinforce, ShowStep);
        for (var i = 0; i < corners.Length; i++)
        {
            var corner = i;
            Always(corners[i], isOn => Corners[corner].SetActive(isOn));
        }
    }

    public override void Begin()
    {
        base.Begin();
        WithData(() =>
        {
            if (Card is { UnitReinforceType: UnitReinforceType.AttackCount } card)
                bar.Show(this, widget => widget.Show(card.UnitReinforceArg01, card.UnitReinforceArg02, card.UnitReinforceArg03, snAttack));
        });
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Unit is not { UnitNewReceived: true, UnitData: { } data } unit)
            return;

        (snAttack.Value, reinforce.Value) = (data.SnAttack, data.Reinforce);
        var (x, y) = BoardData.CellIndexToXyIndex(data.CellIndex);
        var front = unit.Faction == FactionType.Ally ? -1 : 1;
        for (var i = 0; i < corners.Length; i++)
        {
            var cellIndex = BoardData.XyIndexToCellIndex(x + (i % 2 == 0 ? -1 : 1), y + (i < 2 ? front : -front));
            corners[i].Value =
                !IsFrozen
                && cellIndex >= 0
                && WorldObserver.FindUnit(cellIndex, unit.Faction) is { IsConnected: true } neighbour
                && neighbour.Id != unit.Id;
        }
    }

    public override void End()
    {
        base.End();
        (snAttack.Value, reinforce.Value) = (0, 0);
        foreach (var corner in corners)
            corner.Value = false;
    }

    private void ShowStep(int step)
    {
        for (var i = 0; i < ReinforceDataList.Count; i++)
            ReinforceDataList[i].SetActive(i + 1 == step);
    }
}
