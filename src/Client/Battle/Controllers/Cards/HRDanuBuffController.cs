namespace Vorn.Tiel.HostRender.Controller;

using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;

/// <summary>
/// For a card that hastens itself: not the usual effect of haste shows it but other weapons, each with muzzles of its own.
/// </summary>
public sealed class HRDanuBuffController : HRUnitBuffController, IAnchorNodeOverride
{
    private readonly ReactiveProperty<bool> danuBuff = new();

    public LogicNodePool NormalShootNode { get; init; } = new();

    public LogicNodePool BuffShootNode { get; init; } = new();

    public string ShootVFXId { get; init; } = "";

    /// <summary>Shown while it is hastened.</summary>
    public List<SceneObject> CriticalWeapons { get; init; } = [];

    /// <summary>Shown while it isn't.</summary>
    public SceneObject? NormalWeapon { get; init; }

    /// <summary>Its own haste doesn't count as one.</summary>
    public override bool CheckBuff(BuffType buffType) => Unit.CheckBuff(buffType, Unit.Id);

    public SceneObject? GetNode(AnchorType anchorType, int tag) =>
        anchorType == AnchorType.Shoot ? (danuBuff.Value ? BuffShootNode : NormalShootNode).Get() : null;

    public override void Begin()
    {
        base.Begin();
        Unit.OnAimTarget.Subscribe(_ => ChooseMuzzle()).DisposeOnEnd(this);
        Unit.OnShootTarget.Subscribe(_ => VFXPlayer?.Play(ShootVFXId, VFXPlayerParameter.Empty)).DisposeOnEnd(this);
        danuBuff.Subscribe(SetCriticalWeapon).DisposeOnEnd(this);
    }

    public override void End()
    {
        base.End();
        danuBuff.Value = false;
    }

    protected override void UpdateBuff()
    {
        danuBuff.Value = Unit.CheckBuffKey(BuffType.BuffSpeedUpEx, Unit.Id);
        base.UpdateBuff();
    }

    private void ChooseMuzzle()
    {
        NormalShootNode.Next();
        BuffShootNode.Next();
    }

    private void SetCriticalWeapon(bool isOn)
    {
        NormalShootNode.Reset();
        BuffShootNode.Reset();
        NormalWeapon?.SetActive(!isOn);
        foreach (var weapon in CriticalWeapons)
            weapon.SetActive(isOn);
    }
}
