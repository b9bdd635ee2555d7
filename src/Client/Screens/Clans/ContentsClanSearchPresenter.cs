namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>Finds clans by a part of their names.</summary>
[ResourceKey("Contents_Clan_Search")]
public sealed class ContentsClanSearchPresenter : Presenter
{
    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IClanSearchModel clanSearchModel = null!;

    [Inject]
    private readonly IUserClanModel userClanModel = null!;

    [Part]
    private readonly TextInput inputField = null!;

    [Part]
    private readonly Button cancelButton = null!;

    [Part]
    private readonly Button searchButton = null!;

    [Part]
    private readonly SceneObject resultRoot = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    [Part]
    private readonly SceneObject emptyResultRoot = null!;

    /// <summary>Keeps members company until they look for something. Others see the clans for them there.</summary>
    [Part]
    private readonly SceneObject idleRoot = null!;

    protected override void OnSetup()
    {
        dataProvider.Bind<SlotClanPresenter, ClanRow>(this, static (slot, row) => slot.Show(row.Clan));
        inputField.OnChange.Prepend(inputField.Text).Subscribe(text => cancelButton.SetActive(text.Length > 0)).DisposeOnHide(this);
        inputField.SubmitWith(searchButton, this);
        clanSearchModel.KeyWord.Subscribe(ShowKeyWord).DisposeOnHide(this);
        searchButton.BindToOnClick(Search).DisposeOnHide(this);
        cancelButton.OnClick.Subscribe(this, static (_, page) => page.Cancel()).DisposeOnHide(this);
        ShowResults(resultRoot.ActiveSelf);
        if (clanSearchModel.KeyWord.CurrentValue is { Length: > 0 } keyWord)
            Find(keyWord).FireAndForget(); // the model still knows what was found
    }

    /// <summary>A word that nobody has looked for yet stays.</summary>
    private void ShowKeyWord(string keyWord)
    {
        if (keyWord.Length > 0 && inputField.Text.Length == 0)
            inputField.Text = keyWord;
        else if (keyWord.Length == 0 && resultRoot.ActiveSelf)
            Clear();
    }

    private Task Search()
    {
        if (!string.IsNullOrWhiteSpace(inputField.Text))
            return Find(inputField.Text);

        systemMessage.ShowMessage("input_text");
        return Task.CompletedTask;
    }

    private async Task Find(string keyWord)
    {
        var found = await clanSearchModel.RequestSearch(keyWord).While(Showing);
        if (clanSearchModel.KeyWord.CurrentValue != keyWord)
            return; // cancelled meanwhile

        if (found is null)
        {
            Log.Error("-76258|ContentsClanSearchPresenter - OnClickSearch Failed");
            Cancel();
            inputField.Text = keyWord; // for the next try
            return;
        }

        ShowResults(true);
        emptyResultRoot.SetActive(found.Count == 0);
        List([.. found]);
    }

    private void Cancel()
    {
        clanSearchModel.Clear();
        Clear(); // nobody may have looked for what is written there yet
    }

    private void Clear()
    {
        inputField.Text = "";
        ShowResults(false);
        List();
    }

    private void ShowResults(bool isShown)
    {
        resultRoot.SetActive(isShown);
        idleRoot.SetActive(!isShown && userClanModel.IsInClan.CurrentValue);
    }

    private void List(params ClanInfo[] clans)
    {
        dataProvider.CellDataInfos.Clear();
        dataProvider.CellDataInfos.AddRange(clans.Select(static clan => new ClanRow(clan)));
        dataProvider.Refresh().FireAndForget();
    }

    private sealed class ClanRow(ClanInfo clan) : CellDataInfo
    {
        public override string Identifier => "clanSlot";

        public ClanInfo Clan => clan;
    }
}
