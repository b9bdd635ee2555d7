namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using static Vorn.Tiel.Model.CardInfoExtension;

/// <summary>Lets the player choose which cards a page lists, remembers it, and shows whether some are left out.</summary>
[JoinsParts("button")]
public sealed class CardFilterButton : Component
{
    private readonly ReactiveProperty<EFilter> filter = new();

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly SceneObject? appliedFilter;

    /// <summary>What is ticked, none for all cards.</summary>
    public ReadOnlyReactiveProperty<EFilter> Filter => filter;

    public void Reset() => filter.Value = EFilter.None;

    protected override void OnWake()
    {
        this.BindToOnClick(Choose);
        filter.Subscribe(now => appliedFilter.SetActiveIfNotNull(now != EFilter.None));
    }

    protected override void OnDestroy() => filter.Dispose();

    private async Task Choose()
    {
        if (await rootCanvasPresenterFactory.Open<WindowDeckFilterPresenter>(window => window.Show(filter.Value)) is not { } window)
            return;

        await window.OnHideAsObservable().FirstAsync();
        if (!IsDestroyed)
            filter.Value = window.Filter;
    }
}
