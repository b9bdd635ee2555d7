namespace Vorn.Tiel.UI;

using System;
using System.Globalization;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A letter in the mail box: who wrote it, when, and how it begins.</summary>
public class SlotMailPresenter : Presenter<MailInfo>
{
    internal const int ClanTemplate = 102;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetter contentText = null!;

    [Part]
    private readonly Label receiveTimeText = null!;

    [Part]
    private readonly TextSetter senderNameText = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly Button detailButton = null!;

    protected override void OnSetup(MailInfo mail)
    {
        var sender = mail.TemplateMailId == ClanTemplate ? mail.GetMetaData<MetaSimpleUser>() : null;
        var (title, text, icon) = Read(mail);
        var name = WriteSender(mail, sender);
        title(titleText);
        text(contentText);
        name(senderNameText);
        receiveTimeText.Text = DateTimeOffset
            .FromUnixTimeSeconds(mail.CreateTimeU)
            .ToLocalTime()
            .ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture);
        ShowPicture(sender?.CardId ?? 0, sender?.ClanMark ?? 0, icon);
        detailButton.BindToOnClick(() => OnClickDetail(name, title, text)).DisposeOnHide(this);
    }

    private Task OnClickDetail(TextSetter.Setter sender, TextSetter.Setter title, TextSetter.Setter text) =>
        rootCanvasPresenterFactory.Open<WindowMailTextDetailPresenter>(window => window.Show(sender, title, text));

    /// <summary>The words of the letter and the number of its picture: its own, or those of its template.</summary>
    private (TextSetter.Setter Title, TextSetter.Setter Text, int Icon) Read(MailInfo mail)
    {
        if (mail.TemplateMailId is < 1 or ClanTemplate)
            return (TextSetter.FromRawText(mail.CustomTitle), TextSetter.FromRawText(mail.CustomText), mail.MailIconId);

        var row = tableFacade.GetTable<TableMailTemplate>().GetValue(mail.TemplateMailId, false);
        if (row is null)
            Log.Error($"-76271|테이블에 존재하지않는 mail template id({mail.TemplateMailId}");
        return (TextSetter.FromSid(row?.sid_title), TextSetter.FromSid(row?.sid_text), row?.id_mail_icon ?? 0);
    }

    /// <summary>Clans sign in their colour.</summary>
    private static TextSetter.Setter WriteSender(MailInfo mail, MetaSimpleUser? sender)
    {
        var isClan = !string.IsNullOrEmpty(sender?.ClanName);
        var name =
            isClan ? TextSetter.FromRawText(sender!.ClanName)
            : mail.SenderId != 0 ? TextSetter.FromRawText(sender?.NickName)
            : TextSetter.FromSid("game_master_name");
        return text =>
        {
            name(text);
            text.Object.GetComponent<Panel>()?.Hue = isClan ? Theme.Clan : null;
        };
    }

    private void ShowPicture(int card, int clanMark, int icon)
    {
        clanImageSetter.SetActive(clanMark > 0);
        cardImageSetter.SetActive(clanMark == 0 && (card > 0 || icon > 0));
        if (clanMark > 0)
            clanImageSetter.SetClanMark(clanMark);
        else if (card > 0)
            cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, card, false);
        else if (icon > 0 && tableFacade.GetTable<TableMailIcon>().GetValue(icon, false) is { } row)
            cardImageSetter.SetImage(spriteAssetContainer, row.path_icon, (ECardGrade)row.grade, false);
        else if (icon > 0)
            Log.Error($"-76272|tc_mail_icon에서 데이터를 찾지못했다.(id_mail_icon : {icon}");
    }
}
