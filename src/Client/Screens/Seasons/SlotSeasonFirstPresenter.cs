namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Who was the first in the season to reach so many crowns, and when. A tap leads to their profile.</summary>
public sealed class SlotSeasonFirstPresenter : Presenter<CrownRecordInfo>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Button slotButton = null!;

    [Part]
    private readonly CrownIconSetter crownIconSetter = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly ClanNameSetter clanNameSetter = null!;

    [Part]
    private readonly Label timeText = null!;

    protected override void OnSetup(CrownRecordInfo info)
    {
        slotButton
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowProfilePresenter>(w => w.Show(info.UserId)))
            .DisposeOnHide(this);
        crownIconSetter.SetCrownIcon(info.Type).FireAndForget();
        crownText.Text = Numerals.Write(info.Type.GetCrown());
        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, info.CardId, false);
        nickNameSetter.Set(info.NickName, info.Pass);
        clanNameSetter.SetClan(info.ClanMark, info.ClanName);
        timeText.Text = $"{TimeUtility.TimestampToLocalDateTime(info.Timestamp):yyyy-MM-dd HH:mm:ss}";
    }
}
