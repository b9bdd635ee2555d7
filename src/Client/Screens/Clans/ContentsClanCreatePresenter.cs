namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Founds a clan. Until then, what was filled in is still there when the player comes back.</summary>
[ResourceKey("Contents_Clan_Create")]
public sealed class ContentsClanCreatePresenter : Presenter
{
    private ConfigClanInfo configClanInfo = CreateForm();
    private ItemInfo priceItem = ItemInfo.Empty;
    private EGameCoinType coinType;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IUserClanModel userClanModel = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SlotClanConfigPresenter clanConfigPresenter = null!;

    [Part]
    private readonly ButtonPurchasePresenter? purchasePresenter;

    /// <summary>What speaks against a name, as a text id; none if it is fine.</summary>
    public static string? FindFault(string name) =>
        name.Length < 2 ? "input_name_short_msg"
        : name[0] == '#' ? "clan_create_warning_sharp_msg" // so begin the tags
        : name[0] == '"' || char.IsWhiteSpace(name[0]) ? "input_name_invalid_msg"
        : null;

    private static ConfigClanInfo CreateForm() => new() { ClanMark = 1 };

    protected override void OnSetup()
    {
        clanConfigPresenter.HideOnHide(this).Show(configClanInfo);
        priceItem = tableFacade.GetTable<TableCommon>().GetItemInfo("clan_create_cost_item");
        coinType = tableFacade.GetTable<TableItem>().GetGameCoinType(priceItem.ItemId);
        purchasePresenter?.HideOnHide(this).Show(coinType, priceItem.ItemCount, TextSetter.FromSid("clan_create_btn"));
        purchasePresenter?.BindToOnClick(Create).DisposeOnHide(this);
    }

    private async Task Create()
    {
        if (FindFault(configClanInfo.Name) is { } fault)
        {
            systemMessage.ShowMessage(fault);
            return;
        }

        var answer = new Answer<EPurchaseConfirmResult>();
        var text = TextSetter.FromSid("clan_create_confirm");
        var question = new PurchaseQuestion(coinType, priceItem.ItemCount, text, "clan_create_btn");
        if (
            await rootCanvasPresenterFactory.Open<WindowClanCreateConfirmPresenter>(w => w.Show(question, answer)) is null
            || await answer != EPurchaseConfirmResult.Purchase
        )
            return;

        var clan = configClanInfo;
        if (await userClanModel.RequestCreate(clan.Name, clan.ClanMark, (int)clan.JoinMethod, clan.LimitCrown, clan.Banner, ""))
            configClanInfo = CreateForm();
    }
}
