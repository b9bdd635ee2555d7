namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Reveals a rune.</summary>
public abstract class ClipOneRunePresenter : ClipOneRewardPresenter
{
    [Inject]
    private readonly IRuneManager runeManager = null!;

    [Part]
    private readonly ClipRewardRuneActor clipRewardRuneActor = null!;

    protected override ClipRewardItemActor Actor => clipRewardRuneActor;

    protected override bool IsNew(int itemId) => runeManager.IsNewRune(itemId);
}

/// <summary>A rune that the player knew to get.</summary>
[ResourceKey("Clip_Single_Reward_Rune")]
public sealed class ClipSingleRewardRunePresenter : ClipOneRunePresenter;

/// <summary>A rune that chance has chosen.</summary>
[ResourceKey("Clip_Rrune_Reward")]
public sealed class ClipRandomRuneRewardPresenter : ClipOneRunePresenter;
