namespace Vorn.Tiel.Host.GameData;

using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;

/// <summary>Bonuses from the board around the unit. They have no end: every refresh clears them and gives them anew.</summary>
public sealed partial class UnitData
{
    private readonly Dictionary<BuffType, int> enchant = [];
    private readonly Dictionary<BuffType, ConstCard> enchantProj = [];
    private readonly List<ConstCard> enchantProjs = [];
    private readonly List<ConstCard> enchantProjDebuffFiltered = [];

    /// <summary>Cards whose projectile effects the unit's attacks carry. Under a Keika mask, debuffs stay behind.</summary>
    public List<ConstCard> ProjEnchants => IsMasked ? enchantProjDebuffFiltered : enchantProjs;

    /// <summary>Damage added to every hit.</summary>
    public int AddDamage => enchant.GetValueOrDefault(BuffType.BuffDmgAdd);

    public Dictionary<BuffType, int>.Enumerator GetEnchantEnumerable() => enchant.GetEnumerator();

    public bool HasEnchant(BuffType buffType) => enchant.ContainsKey(buffType);

    public bool HasEnchantProj(BuffType buffType) => enchantProj.ContainsKey(buffType);

    public bool HasSelfEnchant(BuffType buffType) => selfEnchant.ContainsKey(buffType);

    /// <summary>Of most kinds the strongest counts; stacking and added damage sum up.</summary>
    public void AddEnchant(BuffType buffType, int value)
    {
        var cap = buffType == BuffType.BuffDmgUpStack ? ConstCommon.buff_dmg_up_stack_enchant_max : 0;
        if (enchant.TryGetValue(buffType, out var current))
            value = buffType is BuffType.BuffDmgUpStack or BuffType.BuffDmgAdd ? current + value : System.Math.Max(current, value);
        enchant[buffType] = cap >= 1 ? System.Math.Min(value, cap) : value;
        OnRefreshEnchant?.Invoke(this);
    }

    /// <summary>Of each kind the strongest card counts; of equal ones the first.</summary>
    public void AddEnchantProj(BuffType buffType, ConstCard constCard)
    {
        if (!enchantProj.TryGetValue(buffType, out var current) || constCard.EnchantProjValue > current.EnchantProjValue)
        {
            enchantProj[buffType] = constCard;
            enchantProjs.Clear();
            enchantProjs.AddRange(enchantProj.Values);
        }

        if (!GameRuleHelper.IsDebuff(buffType) && !enchantProjDebuffFiltered.Contains(constCard))
            enchantProjDebuffFiltered.Add(constCard);
        OnRefreshEnchantProj?.Invoke(this);
    }

    /// <summary>Handlers still see what is about to go.</summary>
    public void ClearEnchant()
    {
        if (enchant.Count > 0)
            OnRefreshEnchant?.Invoke(this);
        if (enchantProj.Count > 0)
            OnRefreshEnchantProj?.Invoke(this);
        enchant.Clear();
        enchantProj.Clear();
        enchantProjs.Clear();
        enchantProjDebuffFiltered.Clear();
    }
}
