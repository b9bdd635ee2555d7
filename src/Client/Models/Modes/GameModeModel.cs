namespace Vorn.Tiel.Model;

using R3;
using Vorn.Table;

/// <inheritdoc cref="IInfGameModeModel"/>
/// <remarks>It isn't released yet. Players are shown what it will ask of them.</remarks>
public sealed class GameModeModel(ServerCacheModel serverCacheModel) : ModelBase, IInfGameModeModel
{
    private readonly ReactiveProperty<bool> infHardOpen = new();

    public ReadOnlyReactiveProperty<bool> ConfirmedInfHardContent => serverCacheModel.ContentOpen.ConfirmInfHardContentOpen;

    public ReadOnlyReactiveProperty<bool> IsOpenInfHard => infHardOpen;

    public bool IsNotReleasedHardMode => true;

    public int GetRequireUserLevel(TableFacade tableFacade) => tableFacade.GetIntValueOrDefault("inf_hard_req_user_level", 9);

    public int GetRequireNormalWave(TableFacade tableFacade) => tableFacade.GetIntValueOrDefault("inf_hard_req_normal_wave", 60);

    protected override void OnDispose() => infHardOpen.Dispose();
}
