namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A member in the list of a clan, with their rank: by crowns or by what they did for the race.</summary>
public sealed class SlotClanMemberPresenter : Presenter<ClanMemberInfo, int, ClanMemberTab>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly TextSetter gradeText = null!;

    [Part]
    private readonly TextSetter loginTimeText = null!;

    [Part]
    private readonly BandIconSetter bandIconSetter = null!;

    [Part]
    private readonly CrownIconSetter crownIconSetter = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly Label donatePointText = null!;

    [Part]
    private readonly Label raceTrackScoreText = null!;

    [Part]
    private readonly Label rankText = null!;

    [Part]
    private readonly StateActivator rankBGStateActivator = null!;

    [Part]
    private readonly StateActivator layoutActivator = null!;

    public static int GetScore(ClanMemberInfo member, ClanMemberTab tab) =>
        tab == ClanMemberTab.Crown ? member.Crown.Value : member.RaceTrackScore.Value;

    protected override void OnSetup(ClanMemberInfo member, int rank, ClanMemberTab tab)
    {
        member
            .FavoriteCardId.Subscribe(card => cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, card, false))
            .DisposeOnHide(this);
        nickNameSetter.Set(member.Nick ?? "", seasonModel.HasPass(member.PassSeason), this);
        member.MemberGrade.SubscribeToText(gradeText, static grade => GetGrade(grade)).DisposeOnHide(this);
        var now = ApiServerTime.GetServerUnixTimestamp();
        member
            .LoginTime.CombineLatest(member.IsOnline, (time, isOnline) => GetPresence(now, time, isOnline))
            .SubscribeToText(loginTimeText, static presence => presence)
            .DisposeOnHide(this);
        member.BandId.Subscribe(bandIconSetter, static (band, setter) => setter.ShowLeague(band)).DisposeOnHide(this);
        crownIconSetter.SetCrownIcon(member.UserId);
        member.Crown.SubscribeToCount(crownText).DisposeOnHide(this);
        member.DonatePoint.SubscribeToCount(donatePointText).DisposeOnHide(this);
        member.RaceTrackScore.SubscribeToCount(raceTrackScoreText).DisposeOnHide(this);

        rankText.Text = $"{rank}";
        rankBGStateActivator.SetState(rank <= 3 && GetScore(member, tab) != 0 ? $"Rank{rank}" : "RankNormal");
        layoutActivator.SetState($"{tab}");
    }

    private static TextSetter.Setter GetGrade(EClanMemberGrade grade) =>
        ClanUtility.GetClanMemberGradeSid(grade) is { Length: > 0 } sid ? TextSetter.FromSid(sid) : TextSetter.FromRawText("");

    private static TextSetter.Setter GetPresence(int now, int loginTime, bool isOnline) =>
        loginTime < 1 ? TextSetter.FromRawText("")
        : isOnline ? TextSetter.FromSid("online")
        : ClanTexts.FromAge(now - loginTime, ClanTexts.Month);
}
