namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Shows one card of a deck: its power and price as predicted, its stars on the board and its skill.</summary>
public class SlotEntity() : HRDataEntity<SlotData>(useTimeLine: false, useSyncValue: true), IInGameUnitCardSlot
{
    public int CardId => throw new NotImplementedException();
    public int Level => throw new NotImplementedException();
    public bool SpecialRuneEquipped => throw new NotImplementedException();
    public int Grade => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> Power => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> PowerUpCost => throw new NotImplementedException();
    public int MaxPower => 5;
    public ReadOnlyReactiveProperty<float> PowerUpCoolTimeRate => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> TotalStarCount => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> TotalStarCount00 => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> TotalStarCount01 => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> TotalStarCount02 => throw new NotImplementedException();
    public int TransformCardId00 => throw new NotImplementedException();
    public int TransformCardId01 => throw new NotImplementedException();
    public int TransformCardId02 => throw new NotImplementedException();
    public CardCoolTimeProperty? CardCoolTimeProperty => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> CardSkillManaCost => throw new NotImplementedException();
    public ReadOnlyReactiveProperty<int> CardSkillActiveTick => throw new NotImplementedException();
    public CardSkillType CardSkillType => throw new NotImplementedException();
    public int CardSkillCoolTime => throw new NotImplementedException();
    public Observable<int> OnCardSkill => throw new NotImplementedException();
    public UnitBuffType UnitBuffType => throw new NotImplementedException();
    public CombineActionType CombineActionType => throw new NotImplementedException();
}
