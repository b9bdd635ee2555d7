namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Somebody who wants to join the player's clan.</summary>
public sealed class SlotClanApplicant : Presenter<ClanMemberInfo>
{
    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IUserClanAction userClanAction = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly TextSetter applyTimeText = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly Button acceptButton = null!;

    [Part]
    private readonly Button rejectButton = null!;

    protected override void OnSetup(ClanMemberInfo applicant)
    {
        nickNameSetter.Set(applicant.Nick ?? "", seasonModel.HasPass(applicant.PassSeason), this);
        applyTimeText.Set(
            ClanTexts.FromAge(ApiServerTime.GetServerUnixTimestamp() - applicant.ClanRegisterTime.Value, ClanTexts.Month + 1)
        );
        applicant.Crown.SubscribeToCount(crownText).DisposeOnHide(this);
        BindDecision(acceptButton, userClanAction.RequestAcceptRequestJoin, "clan_approved_join_msg", applicant);
        BindDecision(rejectButton, userClanAction.RequestRejectRequestJoin, "clan_declined_join_msg", applicant);
    }

    private void BindDecision(Button button, Func<int, Task<bool>> decide, string message, ClanMemberInfo applicant) =>
        button
            .BindToOnClick(async () =>
            {
                if (await decide(applicant.UserId))
                    systemMessage.ShowMessageFormat(message, applicant.Nick ?? "");
            })
            .DisposeOnHide(this);
}
