namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Tutorials;

/// <content>What the lesson about the pass wants to know of its road.</content>
public sealed partial class WindowDorozPassTierListPresenter : IDorozPassTutorialHelper
{
    private readonly ReactiveProperty<bool> completeSetupList = new();
    private readonly Subject<Unit> completeReceiveReward = new();

    public ReadOnlyReactiveProperty<bool> CompleteSetupList => completeSetupList;

    public Observable<Unit> OnCompleteReceiveReward => completeReceiveReward;

    public async Task<SceneObject?> FindFirstRewardButton()
    {
        await ScrollToDefaultTier(MoveSeconds);
        return Object
            .GetComponentsInChildren<SlotDorozPassTierPresenter>()
            .Select(static row => row.EnableRewardButton)
            .FirstOrDefault(static button => button is { IsActive: true });
    }
}
