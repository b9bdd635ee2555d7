namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;

/// <summary>Shields against debuffs, star loss, transformation and death. Their order, and with it the order of draws, is fixed.</summary>
public sealed partial class UnitData
{
    private const int PassiveShieldSpeedUp = 30000;

    public bool CanAction() =>
        IdCard != 0 && (ActionBlockTick == 0 || shared.Tick >= ActionBlockTick) && (ExpireTick == 0 || shared.Tick < ExpireTick);

    /// <summary>Whether the unit may lose stars. A shield that stops it may break or throw the effect back.</summary>
    public bool CheckShieldForRemoveStar(int atkCardLv, int failBp, int star) =>
        PassShields(ReflectionType.RemoveStar, atkCardLv, failBp, star);

    public bool CheckShieldForTransform(int idCard, int source) => PassShields(ReflectionType.Transform, idCard, source, 0);

    public bool CheckShieldForAriaChangeStar(int star) => PassShields(ReflectionType.AriaChangeStar, star, 0, 0);

    public bool CheckUnitStateForRemoveStar() => IdCard >= 1 && CanAction();

    public bool CheckUnitStateForTransform() => IdCard >= 1 && CanAction();

    /// <summary>Of all shields only one guards against death.</summary>
    public bool CheckUnitStateForKillUnit()
    {
        if (IdCard <= 0)
            return false;
        if (!HasBuffType(BuffType.ShieldOnceEx))
            return CanAction();

        BreakShieldOnceEx(ReflectionType.KillUnit, 0, 0, 0);
        return false;
    }

    /// <summary>Whether an effect gets past all shields. Its parameters go with it where a shield throws it back.</summary>
    private bool PassShields(ReflectionType effect, int param1, int param2, int param3)
    {
        if (FindState(BuffType.ShieldReflectImmune) is { } mirror)
        {
            Upper.ReportReflectionAttack(this, effect, mirror.IdCard, param1, param2, param3);
            return false;
        }

        if (HasBuffType(BuffType.ShieldImmune) || HasEnchant(BuffType.ShieldImmune))
            return false;

        var passiveBp = Upper.PassiveShieldBp;
        if (passiveBp > 0 && !Upper.IsTowerSilence(shared.Tick) && Upper.SelectPassiveBuffRandom(passiveBp))
        {
            OnPassiveShieldUsed();
            return false;
        }

        if (
            Upper.CardRunes.GetRuneValue(Upper.CardStats, IdCard, RuneBuffKey.rune_sp_shield, out var runeBp)
            && Upper.SelectPassiveBuffRandom(runeBp)
        )
        {
            OnRuneShield?.Invoke(this);
            return false;
        }

        if (HasBuffType(BuffType.ShieldOnce))
        {
            OnShieldOnceBroken();
            RemoveBuffState(BuffType.ShieldOnce);
            return false;
        }

        if (!HasBuffType(BuffType.ShieldOnceEx))
            return true;

        BreakShieldOnceEx(effect, param1, param2, param3);
        return false;
    }

    private StateLocalData? FindState(BuffType buffType)
    {
        for (var i = 0; i < localStates.Count; i++)
        {
            if (localStates.ValueAt(i).BuffType == buffType)
                return localStates.ValueAt(i);
        }

        return null;
    }

    /// <summary>The tower's shield may also hurry the unit.</summary>
    private void OnPassiveShieldUsed()
    {
        var duration = Upper.GetSyncData().PassiveShieldSpdUpTick;
        if (duration > 0)
            AddBuffState(BuffType.BuffSpeedUpEx, PassiveShieldSpeedUp, Upper.GetTowerId(), shared.Tick, duration, false);
        OnPassiveShield?.Invoke(this);
    }

    /// <summary>The card that gave the shield may leave a buff behind.</summary>
    private void OnShieldOnceBroken()
    {
        if (ShieldOnceBrokenCardKey <= 0 || ConstCard.GetData(ShieldOnceBrokenCardKey) is not { } card)
            return;

        var action = card.CombineAction;
        if (action.ShieldOnceBrokenBuffType == BuffType.None)
            return;

        AddBuffState(
            action.ShieldOnceBrokenBuffType,
            action.ShieldOnceBrokenBuffValue,
            card.IdCard,
            shared.Tick,
            action.ShieldOnceBrokenBuffDuration,
            false
        );
        OnShieldOnceBrokenBuff?.Invoke(this, action.ShieldOnceBrokenBuffType);
    }

    /// <summary>Throws the effect back, and may wake the unit.</summary>
    private void BreakShieldOnceEx(ReflectionType effect, int param1, int param2, int param3)
    {
        if (ConstCard is { ShieldOnceBrokenEx.AwakeDelay: > 0 and var delay })
            DoAwake(shared.Tick, shared.Tick + delay, int.MaxValue, false);
        Upper.ReportReflectionAttack(this, effect, IdCard, param1, param2, param3);
        Upper.ReportShieldOnceExBroken(this);
        RemoveBuffState(BuffType.ShieldOnceEx);
    }
}
