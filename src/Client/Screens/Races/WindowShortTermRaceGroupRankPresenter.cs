namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The small group in which the player races, and what it races for.</summary>
[ResourceKey("Window_Event_Race")]
public sealed class WindowShortTermRaceGroupRankPresenter : Presenter<IShortTermRaceModel>
{
    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly TextSetter missionNameText = null!;

    [Part]
    private readonly TextSetter missionInfoText = null!;

    [Part]
    private readonly ImageSetter missionIconImage = null!;

    [Part]
    private readonly TextSetterForTime remainTimeUtilEndText = null!;

    /// <summary>"loading" or "racers".</summary>
    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly SlotShortTermRaceUserPresenter mySlotRaceUserPresenter = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly Button rewardInfoButton = null!;

    protected override void OnSetup(IShortTermRaceModel model)
    {
        model.State.Skip(1).Subscribe(_ => Hide()).DisposeOnHide(this); // it is over, and the time left is that until the next one
        model.RemainingTime.Subscribe(left => remainTimeUtilEndText.SetText(left)).DisposeOnHide(this);
        rewardInfoButton
            .BindToOnClick(() =>
                rootCanvasPresenterFactory.Open<WindowShortTermRaceRewardPresenter>(w => w.Show(model.MyRank.CurrentValue))
            )
            .DisposeOnHide(this);
        dataProvider.Bind<SlotShortTermRaceUserPresenter, RacerCell>(this, (slot, row) => slot.Show(row.Racer));
        Load(model, Showing).FireAndForget();
    }

    private async Task Load(IShortTermRaceModel model, CancellationToken showing)
    {
        stateActivator.SetState("loading");
        ShowMission(model);
        if (!await model.RequestGroupInfo().While(showing))
        {
            Hide();
            return;
        }

        stateActivator.SetState("racers");
        ShowMission(model); // the answer may tell of a new race
        if (model.MyData is { } own)
            mySlotRaceUserPresenter.HideOnHide(this).Show(own);
        else
            mySlotRaceUserPresenter.Hide();
        dataProvider.CellDataInfos.Clear();
        dataProvider.CellDataInfos.AddRange(model.GroupUsers.Select(static racer => new RacerCell(racer)));
        await dataProvider.Refresh();
    }

    private void ShowMission(IShortTermRaceModel model)
    {
        missionNameText.SetText(model.MissionName ?? "");
        missionInfoText.SetText(
            tableFacade.GetTable<TableShortTermRaceMission>().FirstOrDefault(row => row.sid_name == model.MissionName)?.sid_info ?? ""
        );
        missionIconImage.SetImage(model.MissionIcon);
    }

    private sealed class RacerCell(IShortTermRaceUserModel racer) : CellDataInfo
    {
        public override string Identifier => "slot";

        public IShortTermRaceUserModel Racer => racer;
    }
}

/// <summary>One of those who race each other. A tap leads to a person's profile.</summary>
public sealed class SlotShortTermRaceUserPresenter : Presenter<IShortTermRaceUserModel>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly RankSetter rankSetter = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly ClanNameSetter clanNameSetter = null!;

    [Part]
    private readonly Label valueText = null!;

    [Part]
    private readonly SceneObject myUserRoot = null!;

    protected override void OnSetup(IShortTermRaceUserModel racer)
    {
        if (!ComputerUsers.Has(racer.UserId)) // they have no profile
            this.OpenProfileOnClick(rootCanvasPresenterFactory, racer.UserId);
        rankSetter.SetRank(racer.Rank);
        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, racer.CardId, false);
        nickNameSetter.Set(racer.Nick, racer.Pass);
        clanNameSetter.SetClan(racer.ClanMark, racer.ClanName);
        valueText.Text = Numerals.Write(racer.CondVal.CurrentValue);
        myUserRoot.SetActive(racer.MyUser);
    }
}
