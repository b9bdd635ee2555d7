namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Who wants to join the player's clan, to be let in or refused.</summary>
[ResourceKey("Window_Clan_Manage_Applicant")]
public sealed class WindowClanManageApplicantPresenter : WindowPresenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IClanStandbyMember clanStandbyMember = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly TextSetter countText = null!;

    [Part]
    private readonly SceneObject emptyRoot = null!;

    /// <summary>In the place of the list when nobody knows what is in it.</summary>
    [Part]
    private readonly SceneObject noAnswer = null!;

    protected override void OnSetup()
    {
        dataProvider.Bind<SlotClanApplicant, ApplicantRow>(
            this,
            (slot, row) =>
            {
                if (!row.Member.IsGone)
                    slot.Show(row.Member).OpenProfileOnClick(rootCanvasPresenterFactory, row.Member.UserId);
            }
        );
        List([]);
        countText.SetRawText("");
        noAnswer.SetActive(false);
        Load().FireAndForget();
    }

    private async Task Load()
    {
        var isAnswered = await clanStandbyMember.RequestGetStandbyMemberInfo().While(Showing);
        var applicants = clanStandbyMember.StandbyMemberList;
        if (!isAnswered && applicants.Count == 0)
        {
            noAnswer.SetActive(true);
            return;
        }

        applicants.ObserveMembership().Prepend(Unit.Default).Subscribe(_ => List(applicants.Values)).DisposeOnHide(this);
        var most = tableFacade.GetIntValueOrDefault("clan_standby_max", 0);
        applicants.ObserveCount(true).Subscribe(count => ShowCount(count, most)).DisposeOnHide(this);
    }

    private void ShowCount(int count, int most)
    {
        countText.SetTextFormat("clan_applicant_cnt", count, most);
        emptyRoot.SetActive(count < 1);
    }

    private void List(IEnumerable<ClanMemberInfo> applicants)
    {
        dataProvider.CellDataInfos.Clear();
        dataProvider.CellDataInfos.AddRange(applicants.Select(static applicant => new ApplicantRow(applicant)));
        dataProvider.Refresh().FireAndForget();
    }

    private sealed class ApplicantRow(ClanMemberInfo member) : CellDataInfo
    {
        public override string Identifier => "slotMember";

        public ClanMemberInfo Member => member;
    }
}
