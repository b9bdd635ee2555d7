namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.ConstTable;

/// <summary>What all runes have in common, whoever owns them.</summary>
public abstract class RuneModelBase(int cardId, ERuneType runeType) : ModelBase, IRuneModel
{
    protected readonly ReactiveProperty<int> maxLevel = new();
    protected readonly ReactiveProperty<int> count = new();
    protected readonly ReactiveProperty<bool> upgradeAvailable = new();
    protected readonly ReactiveProperty<int> requiredCount = new();
    protected readonly ReactiveProperty<int> requiredGold = new();
    protected readonly ReactiveProperty<bool> isMaxLevel = new();
    protected readonly ReactiveProperty<bool> isLocked = new();
    protected readonly ReactiveProperty<bool> ownedCard = new();
    protected readonly ReactiveProperty<int> buffValue = new();
    protected readonly ReactiveProperty<int> nextLevelBuffValue = new();
    protected readonly ReactiveProperty<int> boosterLevel = new();

    public int RuneId => TcRune?.id_rune ?? 0;

    public int CardId => cardId;

    public ERuneType RuneType => runeType;

    public ERuneDevState RuneDevState => TcRune is null ? ERuneDevState.Undeveloped : ERuneDevState.Release;

    public int UnlockLevel { get; protected init; }

    public ReactiveProperty<int> Level { get; } = new();

    public ReadOnlyReactiveProperty<int> MaxLevel => maxLevel;

    public ReadOnlyReactiveProperty<int> Count => count;

    public ReadOnlyReactiveProperty<bool> UpgradeAvailable => upgradeAvailable;

    public ReadOnlyReactiveProperty<int> RequiredCount => requiredCount;

    public ReadOnlyReactiveProperty<int> RequiredGold => requiredGold;

    public ReadOnlyReactiveProperty<bool> IsMaxLevel => isMaxLevel;

    public ReadOnlyReactiveProperty<bool> IsLocked => isLocked;

    public ReadOnlyReactiveProperty<bool> OwnedCard => ownedCard;

    public ReadOnlyReactiveProperty<int> BuffValue => buffValue;

    public ReadOnlyReactiveProperty<int> NextLevelBuffValue => nextLevelBuffValue;

    public ReadOnlyReactiveProperty<int> BoosterLevel => boosterLevel;

    public tc_rune? TcRune { get; protected set; }

    public int MaxLevelBuffValue => GetBuffValue(maxLevel.Value);

    public abstract void BindToResponseModel(RMRune.RuneResponseSchema schema);

    public abstract ERuneUpgradeResult IsUpgradable();

    public abstract Task<ERuneUpgradeResult> Upgrade();

    /// <summary>What the rune adds on a level, as battles reckon it.</summary>
    protected int GetBuffValue(int level) => TcRune is null ? 0 : ConstRune.ModifyBasisValue(TcRune, level);
}
