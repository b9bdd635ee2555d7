namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Lets testers choose the servers to play on.</summary>
[ResourceKey("Window_Select_Server")]
public sealed class WindowSelectServerPresenter : Presenter
{
    private const string PrefKeyLastServerType = "LAST_SERVER_TYPE";

    private List<string> serverTypes = [];

    [Inject]
    private readonly Preferences preferences = null!;

    [Part]
    private readonly DropDown? serverTypeDropdown;

    [Part]
    private readonly Button? selectButton;

    private string lastServerType
    {
        get => preferences.GetText(PrefKeyLastServerType);
        set => preferences.Set(PrefKeyLastServerType, value);
    }

    protected override void OnSetup()
    {
        var setting = ApiServerSetting.Instance;
        serverTypes = [.. setting.EnableApiServers.Where(static s => s != EApiServer.PALLO_Live).Select(static s => s.ToString())];
        if (serverTypeDropdown != null)
        {
            serverTypeDropdown.Options = serverTypes;
            serverTypeDropdown.Index = serverTypes.IndexOf(lastServerType.Length > 0 ? lastServerType : setting.DefaultServerType);
        }

        selectButton?.OnClick.Subscribe(_ => OnClickLogin()).DisposeOnHide(this);
    }

    private void OnClickLogin()
    {
        var chosen = "";
        if (serverTypeDropdown != null)
        {
            if (serverTypeDropdown.Index < 0)
                return;

            chosen = serverTypes[serverTypeDropdown.Index];
        }

        lastServerType = ApiServerSetting.SelectedServerTypeOnRuntime = chosen;
        Hide();
    }
}
