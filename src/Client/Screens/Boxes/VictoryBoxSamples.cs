namespace Vorn.Tiel.UI.Samples;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Victory boxes in all their states.</summary>
internal static class VictoryBoxSamples
{
    [Sample("victory_boxes")]
    public static Task Places(Context services)
    {
        AddBoxes(services, 2);
        return services.Open<SampleVictoryBoxesPresenter>(static page => page.Show());
    }

    /// <summary>All of them may be unlocked.</summary>
    [Sample("victory_boxes_asleep")]
    public static Task PlacesAsleep(Context services)
    {
        AddBoxes(services, 0);
        return services.Open<SampleVictoryBoxesPresenter>(static page => page.Show());
    }

    /// <summary>The first one was only just won.</summary>
    [Sample("box_won")]
    public static Task Won(Context services)
    {
        services.RegisterInstance(new OutGameSceneParameter.LastBattleResultInfo { RewardBoxSlot = 1 });
        return Places(services);
    }

    [Sample("box_info")]
    public static Task Asleep(Context services) => ShowInfo(services, 1, 0);

    [Sample("box_info_unlocking")]
    public static Task Unlocking(Context services) => ShowInfo(services, 2, 2);

    [Sample("box_info_waiting")]
    public static Task Waiting(Context services) => ShowInfo(services, 1, 2);

    [Sample("box_tooltip")]
    public static async Task Tooltip(Context services)
    {
        AddBoxes(services, 2);
        var page = await services.Open<SampleVictoryBoxesPresenter>(static p => p.Show());
        await services
            .Resolve<TooltipManager>()!
            .Show<TooltipBoxInfoPresenter>(page!.Area, EAnchorEdge.Top, static t => t.Show(1050104, 0));
    }

    [Sample("support_box")]
    public static Task Support(Context services) => services.Open<WindowSupportBoxPresenter>(static w => w.Show(1200104));

    [Sample("box_open_now")]
    public static Task OpenNow(Context services)
    {
        AddBoxes(services, 2);
        return services.Open<WindowBoxOpenNowPresenter>(static w => w.Show(new VBoxOpenNowParam(1010104, 1, 10800), new Answer<int>()));
    }

    private static Task ShowInfo(Context services, int slot, int unlocking)
    {
        AddBoxes(services, unlocking);
        if (services.Resolve<IContentVBoxModel>()!.GetVBoxModel(slot) is not { Id.CurrentValue: > 0 } box)
            box = new Boxes(unlocking).GetVBoxModel(slot)!; // the player has none there
        return services.Open<WindowBoxInfoPresenter>(w => w.Show(box));
    }

    private static void AddBoxes(Context services, int unlocking)
    {
        PurchaseSamples.AddCoins(services);
        if (GameStandIns.Lacks<TimeConverter>(services))
            services.Register<TimeConverter>();
        if (GameStandIns.Lacks<IContentVBoxModel>(services))
            services.RegisterInstance<IContentVBoxModel>(new Boxes(unlocking));
    }

    private sealed class Boxes(int unlocking) : IContentVBoxModel
    {
        private readonly Box[] boxes =
        [
            new(1, 1010104, 1, EVBoxState.Lock),
            new(2, 1050104, 2, unlocking == 2 ? EVBoxState.Unlocking : EVBoxState.Lock),
            new(3, 1010104, 1, EVBoxState.Unlocked),
            new(4, 0, 0, EVBoxState.Empty),
        ];

        public ReadOnlyReactiveProperty<int> UnlockingSlot { get; } = new ReactiveProperty<int>(unlocking);
        public ReadOnlyReactiveProperty<int> UnlockTimeU { get; } = new ReactiveProperty<int>(unlocking * 1000);
        public ReadOnlyReactiveProperty<int> NextUnlockSlot { get; } = new ReactiveProperty<int>();
        public ReadOnlyReactiveProperty<bool> IsBoost { get; } = new ReactiveProperty<bool>(unlocking == 2);
        public ReadOnlyReactiveProperty<int> BoostEndTime { get; } = new ReactiveProperty<int>();
        public Observable<float>? UnlockTimer { get; } = new ReactiveProperty<float>(5000);
        public Observable<float>? BoostTimer => null;

        public IVBoxModel? GetVBoxModel(int slot) => boxes[slot - 1];

        public IReadOnlyList<IVBoxModel> GetVBoxModels() => boxes;

        public Task<bool> RequestVBoxUnlock(int slot) => Task.FromResult(true);

        public Task<List<ItemInfo>?> RequestVBoxOpen(int slot, bool useGem, string adUnitId) => Task.FromResult<List<ItemInfo>?>(null);

        public bool IsFull() => false;
    }

    private sealed record Box(int Slot, int Item, int Reward, EVBoxState State) : IVBoxModel
    {
        public ReadOnlyReactiveProperty<int> Id { get; } = new ReactiveProperty<int>(Item);
        public ReadOnlyReactiveProperty<int> ArenaRewardId { get; } = new ReactiveProperty<int>(Reward);
        public ReadOnlyReactiveProperty<bool> Unlocked { get; } = new ReactiveProperty<bool>(State == EVBoxState.Unlocked);
        public ReadOnlyReactiveProperty<EVBoxState> BoxState { get; } = new ReactiveProperty<EVBoxState>(State);
    }
}

/// <summary>One box asleep, one on its way, one ready, and an empty place.</summary>
[ResourceKey("Sample_Victory_Boxes")]
public sealed class SampleVictoryBoxesPresenter : Presenter
{
    [Part]
    private readonly ContentsOutGameVBoxPresenter boxes = null!;

    protected override void OnSetup() => boxes.HideOnHide(this).Show();
}
