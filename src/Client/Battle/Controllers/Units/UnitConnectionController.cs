namespace Vorn.Tiel.HostRender.Controller;

using global::System.Collections.Generic;
using global::System.Linq;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Lights parts of a unit by how many units of its card it is connected with.</summary>
public class UnitConnectionController : UnitController, IUnitRefreshListener
{
    private List<ConnectionData> sortedConnectionDataList = [];
    private ConnectionData? active;
    private Animator? animator;

    public List<ConnectionData> ConnectionNodes { get; init; } = [];

    /// <summary>Whether the whole group counts, or only its neighbours.</summary>
    public bool SearchOnBoard { get; init; } = true;

    /// <summary>-1 until the board has counted.</summary>
    public int ConNum { get; private set; } = -1;

    /// <summary>Most connections first.</summary>
    protected virtual IReadOnlyList<ConnectionData> SortedConnectionDataList => sortedConnectionDataList;

    public override void OnAwake()
    {
        base.OnAwake();
        animator = Object.GetComponent<Animator>();
        sortedConnectionDataList = Sort(ConnectionNodes);
    }

    public override void OnEvent(IHREvent hrEvent)
    {
        if (hrEvent is HREventRefreshUnit && Unit?.Cell is { CardId: > 0 } cell)
            SetConNum(cell.GetConnectedCardCount(cell.CardId, SearchOnBoard));
    }

    public override void End()
    {
        base.End();
        SetSelectionNode(null);
        ConNum = -1;
    }

    protected static List<ConnectionData> Sort(IEnumerable<ConnectionData> connections) =>
        [.. connections.OrderByDescending(static c => c.ConNum)];

    private void SetConNum(int count)
    {
        if (count == ConNum)
            return;

        ConNum = count;
        SetSelectionNode(SortedConnectionDataList.FirstOrDefault(c => c.ConNum <= count));
        animator?.SetBool(AnimTrigger.Connected, count > 0);
    }

    private void SetSelectionNode(ConnectionData? next)
    {
        if (next == active)
            return;

        foreach (var node in active?.Nodes ?? [])
            node.SetActive(false);
        foreach (var node in next?.Nodes ?? [])
            node.SetActive(true);
        active = next;
    }

    /// <param name="ConNum">From so many connections on.</param>
    public sealed record ConnectionData(int ConNum, params SceneObject[] Nodes);
}
