namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>Lights a part of the unit on each side on which a neighbour stands that matters to it.</summary>
public abstract class SideController : UnitController
{
    private readonly ReactiveProperty<bool>[] dirActive = [new(), new(), new(), new()];

    /// <summary>As the player sees it, on both boards.</summary>
    public SceneObject? Front { get; set; }

    /// <inheritdoc cref="Front"/>
    public SceneObject? Back { get; set; }

    public SceneObject? Left { get; set; }

    public SceneObject? Right { get; set; }

    public override void OnAwake()
    {
        base.OnAwake();
        for (var i = 0; i < dirActive.Length; i++)
        {
            var side = (CellConnectDir)i;
            Always(dirActive[i], isOn => GetNode(side)?.SetActive(isOn));
        }
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Unit is not { IsRunning: true, Cell: { } cell })
            return;

        for (var i = 0; i < dirActive.Length; i++)
            dirActive[i].Value =
                !IsFrozen && cell.FindCell((CellConnectDir)i) is { UnitEntity.IsConnected: true } neighbour && IsLit(cell, neighbour);
    }

    public override void End()
    {
        base.End();
        foreach (var isOn in dirActive)
            isOn.Value = false;
    }

    protected abstract bool IsLit(CellEntity own, CellEntity neighbour);

    private SceneObject? GetNode(CellConnectDir side) =>
        (side, Unit?.Faction == FactionType.Enemy) switch
        {
            (CellConnectDir.Front, false) or (CellConnectDir.Back, true) => Front,
            (CellConnectDir.Back, false) or (CellConnectDir.Front, true) => Back,
            (CellConnectDir.Left, _) => Left,
            _ => Right,
        };
}
