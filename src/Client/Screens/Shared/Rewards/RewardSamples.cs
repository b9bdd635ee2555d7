namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Rewards of every kind, as the slots show them.</summary>
internal static class RewardSamples
{
    [Sample("rewards")]
    public static Task Rewards(Context services) => services.Open<SampleRewardsPresenter>(static w => w.Show());
}

/// <summary>All looks of a reward side by side.</summary>
[ResourceKey("Sample_Rewards")]
public sealed class SampleRewardsPresenter : WindowPresenter
{
    /// <summary>Item, count, whether it is new, whether it is lucky.</summary>
    private static readonly (int Id, int Count, bool IsNew, bool IsLucky)[] Items =
    [
        (1000, 1200, false, false),
        (2000, 300, false, false),
        (3000, 50, false, false),
        (1009, 5400, false, false),
        (11001, 30, false, false),
        (14014, 1, true, false),
        (13018, 2, false, true),
        (15003, 1, false, false),
        (4001, 1, false, false),
        (4501, 1, false, false),
        (3001, 2, true, false),
        (1010100, 1, false, false),
    ];

    [Part]
    private readonly SlotRewardPresenter[] slots = null!;

    [Part]
    private readonly SlotRewardEmphasisPresenter[] steps = null!;

    protected override void OnSetup()
    {
        PresenterUtility.ShowWithModels(
            slots,
            Items,
            (slot, item) => slot.HideOnHide(this).Show(item.Id, item.Count, item.IsNew, item.IsLucky, static _ => Observable.Empty<Unit>())
        );
        for (var i = 0; i < steps.Length; i++)
            steps[i].HideOnHide(this).Show(new ItemInfo(Items[i].Id, Items[i].Count), Observable.Return(i == 1), Observable.Return(i == 0));
    }
}
