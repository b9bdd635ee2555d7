namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.UI.Control;

/// <summary>Leads to the day's quests, and shows how far away the box is that they bring.</summary>
public sealed class ButtonQuestPresenter : Presenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IQuestPointBoxModel questPointBoxModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Button button = null!;

    [Part]
    private readonly Image questPointBoxImage = null!;

    [Part]
    private readonly BarImageScaler pointProgressBar = null!;

    /// <summary>The box may be opened.</summary>
    [Part]
    private readonly SceneObject completeProgressImage = null!;

    [Part]
    private readonly Label pointText = null!;

    protected override void OnSetup()
    {
        button.BindToOnClick(OnClick).DisposeOnHide(this);
        questPointBoxModel
            .RewardId.CombineLatest(seasonModel.Arena, tableFacade.GetTable<TableReward>().GetRewardItemId)
            .Subscribe(box => questPointBoxImage.SetSprite(spriteAssetContainer, tableFacade.GetItemIconRid(box)))
            .DisposeOnHide(this);
        questPointBoxModel
            .Point.CombineLatest(questPointBoxModel.RequiredPoint, static (point, required) => (point, required))
            .Subscribe(this, static (points, quests) => quests.ShowProgress(points.point, points.required))
            .DisposeOnHide(this);
    }

    private async Task OnClick() =>
        (await rootCanvasPresenterFactory.Open<WindowQuestPresenter>(static window => window.Show()))?.HideOnHide(this);

    private void ShowProgress(int point, int required)
    {
        pointProgressBar.SetActive(point < required);
        pointProgressBar.Rate = (float)point / Math.Max(1, required);
        completeProgressImage.SetActive(point >= required);
        pointText.Text = $"{point}/{required}";
    }
}
