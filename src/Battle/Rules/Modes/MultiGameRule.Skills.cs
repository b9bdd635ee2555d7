namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Tower skills and items that reach the opponent, or help the partner too.</summary>
public abstract partial class MultiGameRule
{
    public override bool UseTowerSkill(int idUser, TowerData tower, int arg1) => throw new NotImplementedException();

    protected override bool UseTowerSkill_TransformUnit(int idUser, ConstCard.TowerSkillMeta towerSkill, int usn) =>
        throw new NotImplementedException();

    protected override UsableResult UseItem(PlayerData player, UsableData usable, int arg1, int arg2) =>
        throw new NotImplementedException();
}
