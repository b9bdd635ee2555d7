namespace Vorn.Tiel.HostRender.Controller;

using global::System.Collections.Generic;
using global::System.Linq;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Counts the equal units that aim at the other tower for this one. The more, the higher its grade.</summary>
public sealed class NatalisController : HRController, INatalisTowerInfo
{
    private readonly ReactiveProperty<int> grade = new();
    private readonly ReactiveProperty<int> count = new();

    /// <summary>How many units each grade takes; none until the tower's card is known.</summary>
    private int[]? sortedGradeCount;

    [Inject]
    private IWorldObserver worldObserver = null!;

    public ReadOnlyReactiveProperty<int> Grade => grade;

    public ReadOnlyReactiveProperty<int> Count => count;

    /// <summary>One for each grade.</summary>
    public List<SceneObject> GradeNodes { get; init; } = [];

    /// <summary>Played on the tower and on all that aim for it when the grade rises.</summary>
    public string GradeUpVfxId { get; init; } = "";

    public override void OnAwake()
    {
        base.OnAwake();
        grade.Subscribe(ShowGrade).DisposeOnDestroy(this);
    }

    public override void OnEvent(IHREvent hrEvent)
    {
        if (hrEvent is not HREventRefreshUnit || GetEntity<TowerEntity>() is not { } tower)
            return;

        sortedGradeCount ??= GetGradeCounts(tower.ConstCard);
        if (sortedGradeCount is null)
            return;

        var board = worldObserver.GetBoard(tower.Faction);
        count.Value = board.GetTowerTargetUnitCountClassified();
        var next = sortedGradeCount.TakeWhile(least => least <= count.Value).Count();
        var isRise = next > grade.Value;
        grade.Value = next;
        if (!isRise || Object.GetComponent<VFXPlayer>() is not { } player)
            return;

        player.Play(GradeUpVfxId, VFXPlayerParameter.FireForget);
        foreach (var unit in board.GetTowerTargetUnits())
            player.Play(GradeUpVfxId, unit.Object, VFXPlayerParameter.FireForget);
    }

    public override void End()
    {
        base.End();
        sortedGradeCount = null;
    }

    private static int[]? GetGradeCounts(ConstCard? card) =>
        card?.BoardPassiveBuff.Param is MaxIdCardCountOnBoardParam counts
            ? [.. counts.CardCountToBuff.Select(static step => step.Count).Where(static least => least > 1).Order()]
            : null;

    private void ShowGrade(int grade)
    {
        for (var i = 0; i < GradeNodes.Count; i++)
            GradeNodes[i].SetActive(i + 1 == grade);
    }
}
