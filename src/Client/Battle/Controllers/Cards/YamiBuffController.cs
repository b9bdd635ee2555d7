namespace Vorn.Tiel.HostRender.Controller;

using global::System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Points to the unit to which it hands on its strength, and lights up when the chain ends where it is of use.</summary>
public sealed class YamiBuffController : DirectionController, IUnitRefreshListener, IGameEndListener
{
    private readonly List<int> traverseCellList = [];
    private bool isOver;

    /// <summary>Seen while the chain reaches somebody.</summary>
    public SceneObject? ArrowActive { get; init; }

    public override void Begin()
    {
        base.Begin();
        WithData(RefreshArrowState);
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (!isOver)
            base.OnTick(tick, entity);
    }

    public override void OnEvent(IHREvent hrEvent)
    {
        if (hrEvent is HREventRefreshUnit)
            RefreshArrowState();
    }

    public void OnGameEnd(RuleType ruleType, bool win)
    {
        isOver = true;
        Show(null);
        ArrowActive?.SetActive(win);
    }

    public override void End()
    {
        base.End();
        isOver = false;
        ArrowActive?.SetActive(false);
    }

    private void RefreshArrowState()
    {
        traverseCellList.Clear();
        ArrowActive?.SetActive(Data is { } data && Chains.IsConnectToChainBuffReceiver(data.Upper, data, traverseCellList));
    }
}
