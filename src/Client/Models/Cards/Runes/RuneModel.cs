namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;

/// <summary>A place for a rune on one of the player's cards, or on one that they may still get.</summary>
public sealed class RuneModel : RuneModelBase
{
    private readonly TableRuneLv tableRuneLv;
    private readonly IGameCoinModel gameCoinModel;

    /// <summary>For the rune, once the place has one.</summary>
    private readonly ReactiveProperty<int> lentLevel;

    public RuneModel(
        ERuneType runeType,
        CardInfo cardInfo,
        TableRuneLv tableRuneLv,
        TableRuneSlot tableRuneSlot,
        IGameCoinModel gameCoinModel,
        IPresetModel presetModel
    )
        : base(cardInfo.Id, runeType)
    {
        (this.tableRuneLv, this.gameCoinModel) = (tableRuneLv, gameCoinModel);
        lentLevel = runeType == ERuneType.Type4 ? cardInfo.BoosterSpecialRuneLevel : cardInfo.BoosterRuneLevel;
        if (tableRuneSlot.GetValue((int)runeType, false) is not { } slot)
        {
            Log.Error($"-76025|Not found tc_rune_slot ({runeType})");
            return;
        }

        UnlockLevel = slot.unlock_lv;
        cardInfo.Level.Subscribe(level => isLocked.Value = level < UnlockLevel).AddToModel(this);
        maxLevel.Value = tableRuneLv.GetLastLevel((int)runeType);
        ShowRequirements(1);
        ownedCard.Value = presetModel.IsOwnedCard(CardId);
        if (!ownedCard.Value)
            presetModel.OnAddCard.Where(card => card.Id == CardId).Take(1).Subscribe(_ => ownedCard.Value = true).AddToModel(this);
    }

    /// <summary>Puts the card's rune into its place.</summary>
    public void SetTcRune(tc_rune row)
    {
        TcRune = row;
        maxLevel.Value = tableRuneLv.GetLastLevel(row.type, row);
        buffValue.Value = GetBuffValue(0);
        nextLevelBuffValue.Value = GetBuffValue(1);
        lentLevel.Subscribe(level => boosterLevel.Value = level).AddToModel(this);
    }

    public override void BindToResponseModel(RMRune.RuneResponseSchema schema)
    {
        schema.Level.Subscribe(OnLevel).AddToModel(this);
        schema
            .Count.Subscribe(copies =>
            {
                count.Value = copies;
                upgradeAvailable.Value = copies >= requiredCount.Value && !isMaxLevel.Value;
            })
            .AddToModel(this);
    }

    public override ERuneUpgradeResult IsUpgradable() => RuneId < 1 ? ERuneUpgradeResult.Undeveloped : ERuneUpgradeResult.Success;

    public override async Task<ERuneUpgradeResult> Upgrade()
    {
        if (IsUpgradable() is not ERuneUpgradeResult.Success and var refusal)
            return refusal;
        if (!ownedCard.Value)
            return ERuneUpgradeResult.NotOwnedCard;
        if (isLocked.Value)
            return ERuneUpgradeResult.IsLocked;
        if (isMaxLevel.Value)
            return ERuneUpgradeResult.MaxLevel;
        if (count.Value < requiredCount.Value)
            return ERuneUpgradeResult.NotEnoughRune;
        if (gameCoinModel.Gold.CurrentValue < requiredGold.Value)
            return ERuneUpgradeResult.NotEnoughGold;

        return await new RequestRuneUpgrade(RuneId).RequestDone() ? ERuneUpgradeResult.Success : ERuneUpgradeResult.Failed;
    }

    private void OnLevel(int level)
    {
        Level.Value = level;
        isMaxLevel.Value = !ShowRequirements(level + 1);
        buffValue.Value = GetBuffValue(level);
        nextLevelBuffValue.Value = isMaxLevel.Value ? 0 : GetBuffValue(level + 1);
    }

    /// <returns>Whether there is such a level; without it, the last requirements stay.</returns>
    private bool ShowRequirements(int level)
    {
        if (level > maxLevel.Value || tableRuneLv.GetValue((int)RuneType, level, false) is not { } row)
            return false;

        (requiredCount.Value, requiredGold.Value) = (row.req_rune, row.req_gold);
        return true;
    }
}
