namespace Vorn.Tiel.UI;

using System;
using System.Globalization;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The form in which a clan gets its name, its mark and its rules. It writes into the record that it is shown with.</summary>
public sealed class SlotClanConfigPresenter : Presenter<ConfigClanInfo>
{
    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly TextInput clanNameInput = null!;

    [Part]
    private readonly TextInput clanBannerInput = null!;

    [Part]
    private readonly ClanImageSetter? selectedMark;

    [Part]
    private readonly Button? selectMarkButton;

    /// <summary>Its values are names of <see cref="EClanJoinMethod"/>.</summary>
    [Part]
    private readonly PrevNextTextSetterView joinMethodPrevNext = null!;

    /// <summary>Its values are ids of the band that it takes to join.</summary>
    [Part]
    private readonly PrevNextTextSetterView minBandPrevNext = null!;

    protected override void OnSetup(ConfigClanInfo config)
    {
        clanNameInput.Text = config.Name;
        clanNameInput.OnChange.Subscribe(config, static (name, c) => c.Name = name).DisposeOnHide(this);
        clanBannerInput.Text = config.Banner;
        clanBannerInput.OnChange.Subscribe(config, static (banner, c) => c.Banner = banner).DisposeOnHide(this);

        joinMethodPrevNext.ToStringSetter = static text => TextSetter.FromSid(ClanTexts.GetJoinMethodSid(ToMethod(text)));
        joinMethodPrevNext.SetValue($"{config.JoinMethod}");
        joinMethodPrevNext.Value.Skip(1).Subscribe(config, static (text, c) => c.JoinMethod = ToMethod(text)).DisposeOnHide(this);

        minBandPrevNext.ToStringSetter = text =>
            FindBand(text) is { } band
                ? TextSetter.FromRawText(CanvasExtensions.ToStringCount(band.crown, EIntToStringFormat.Number))
                : null;
        minBandPrevNext.SetValue($"{tableFacade.GetTable<TableBand>().GetBandFromCrown(config.LimitCrown)?.id_band ?? 1}");
        minBandPrevNext.Value.Subscribe(text => config.LimitCrown = FindBand(text)?.crown ?? 0).DisposeOnHide(this);

        selectedMark?.SetClanMark(config.ClanMark);
        var enableChangeMark =
            ApiServerTime.GetServerUnixTimestamp() - config.LastChangeClanMarkTime > ClanUtility.ChangeClanMarkCoolTimeSec;
        selectMarkButton?.Object.SetGrayScale(!enableChangeMark);
        selectMarkButton.BindToOnClick(() => SelectMark(config, enableChangeMark)).DisposeOnHide(this);
    }

    private static EClanJoinMethod ToMethod(string text) =>
        Enum.TryParse<EClanJoinMethod>(text, true, out var method) ? method : EClanJoinMethod.InviteOnly;

    private tc_band? FindBand(string bandId)
    {
        if (int.TryParse(bandId, CultureInfo.InvariantCulture, out var id))
            return tableFacade.GetTable<TableBand>().GetValue(id, false);

        Log.Error($"-76259|ContentsClanCreatePresenter - invalid bandId text {bandId}");
        return null;
    }

    private async Task SelectMark(ConfigClanInfo config, bool enableChangeMark)
    {
        if (!enableChangeMark)
        {
            systemMessage.ShowMessage("clan_cannot_change_mark_msg");
            return;
        }

        var window = await rootCanvasPresenterFactory.Open<WindowClanMarkSelectPresenter>(w =>
            w.Show(mark =>
            {
                config.ClanMark = mark;
                selectedMark?.SetClanMark(mark);
            })
        );
        window?.HideOnHide(this);
    }
}
