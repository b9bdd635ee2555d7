namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;

/// <summary>What the views follow. The rules listen to the board instead.</summary>
public sealed partial class UnitData
{
    public delegate void UnitDelegate(UnitData unit);

    public delegate void AttackDelegate(UnitData unit, TargetType attackTarget, TargetType projTarget, int target);

    public delegate void ExtraFireDelegate(
        UnitData unit,
        TargetType attackTarget,
        TargetType projTarget,
        int target,
        int hitTick,
        int snProj,
        int refSn
    );

    public delegate void AttackedDelegate(UnitData unit, ConstProjectile constProj, int damage, bool success);

    public delegate void JobDelegate(UnitData unit, ConstCard constCard);

    public delegate void MasteryVfxDelegate(MasteryBuffKey key, int arg);

    public delegate void AwakenDelegate(UnitData unit, int startTick, int endTick);

    public delegate void BuffDelegate(UnitData unit, BuffType buffType);

    public delegate void ReflectionBuffDelegate(UnitData unit, BuffType buffType, int value, int duration, bool added);

    public delegate void TokenDelegate(UnitData unit, int previous, int next);

    public delegate void TransformFailedDelegate(UnitData unit, UnitStateReasonTransformArg reason);

    public event AttackDelegate? OnAim;
    public event AttackDelegate? OnFire;
    public event ExtraFireDelegate? OnExtraFire;
    public event AttackedDelegate? OnAttacked;
    public event JobDelegate? OnJob;
    public event MasteryVfxDelegate? OnMasteryVFX;
    public event AwakenDelegate? OnAwaken;
    public event UnitDelegate? OnRefreshBuff;
    public event UnitDelegate? OnRefreshEnchant;
    public event UnitDelegate? OnRefreshEnchantProj;
    public event BuffDelegate? OnShieldOnceBrokenBuff;
    public event UnitDelegate? OnPassiveShield;
    public event UnitDelegate? OnRuneShield;
    public event ReflectionBuffDelegate? OnReflectionBuff;
    public event UnitDelegate? OnDispell;

    /// <summary>Before the unit takes the new number.</summary>
    public event TokenDelegate? OnTokenChanged;

    public event UnitDelegate? OnCardSkill;
    public event TransformFailedDelegate? OnTransformFailed;

    public void TransformFailed(UnitStateReasonTransformArg reason) => OnTransformFailed?.Invoke(this, reason);
}
