namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;

/// <summary>Tower skills: each announces itself and lands some ticks later, at the same tick everywhere.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>Starts the skill. Nothing is paid for one that could not start.</summary>
    public virtual bool UseTowerSkill(int idUser, TowerData tower, int arg1) => throw new NotImplementedException();

    protected virtual bool UseTowerSkill_TransformUnit(int idUser, ConstCard.TowerSkillMeta towerSkill, int usn) =>
        throw new NotImplementedException();
}
