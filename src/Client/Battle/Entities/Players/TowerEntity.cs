namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Numerics;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;

/// <summary>Shows a player's tower: hit points, skill, cool-down.</summary>
public class TowerEntity : HRDataEntityBehaviour<TowerData>, ITowerCardSlot, ITowerHPModel, IHasVFXPlayer, ISelectUnitListener
{
    /// <summary>What of the tower its own controllers react to.</summary>
    public enum InnerEvent
    {
        Skill = 0,
        Hit = 1,
        Die = 2,
    }

    public TowerData? TowerData => Data;

    /// <summary>None while disconnected.</summary>
    public ConstCard? ConstCard => Data?.ConstCard;

    public int Usn => Data?.Usn ?? 0;

    TowerEntity ITowerCardSlot.TowerEntity => this;

    public ReadOnlyReactiveProperty<int> Hp => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> ImmuneTick => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<float> RemainedResurrectionSec => throw new NotImplementedException();
    public Observable<int> OnDamaged => throw new NotImplementedException();
    public Observable<InnerEvent> OnInnerEvent => throw new NotImplementedException();
    public int CardId => throw new NotImplementedException();
    public int Level => throw new NotImplementedException();
    public bool SpecialRuneEquipped => throw new NotImplementedException();
    public int Grade => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<float> CoolTime => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<float> CoolTimeRate => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> TowerSkillCost => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<bool> FreeSkill => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> InactiveSkillTickBegin => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> InactiveSkillTickEnd => throw new NotImplementedException();
    public Observable<int> OnTowerSkillCoolTimeReduced => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> NextTowerSkillCostRate => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<bool> HasSummonee => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> SummoneeBuffLevel => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> CardGradeTypes => throw new NotImplementedException();
    public IBelialTowerSkill? BelialTowerSkill => throw new NotImplementedException();
    public IMedbSpRuneAbility? MedbSpRuneAbility => throw new NotImplementedException();
    public Vector3 FloatingUIOffset => throw new NotImplementedException();
    public VFXPlayer? VFXPlayer => throw new NotImplementedException();

    Observable<int> ITowerHPModel.OnSuddenDeath => throw new NotImplementedException();
    Observable<int> ITowerCardSlot.OnTowerSkillCostChange => throw new NotImplementedException();

    /// <summary>Sudden death begins.</summary>
    public void OnSuddenDeath() => throw new NotImplementedException();

    /// <summary>The next skill costs something else.</summary>
    public void OnTowerSkillCostChange(int cost) => throw new NotImplementedException();

    public void OnGameEnd(RuleType ruleType, bool win) => throw new NotImplementedException();

    public void OnSelectUnit(CellEntity cell) => throw new NotImplementedException();
}
