namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Tells something worth knowing while the player waits.</summary>
public sealed class ClipLoadingTipPresenter : Presenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Part]
    private readonly TextSetter? tipText;

    protected override void OnSetup()
    {
        int level = userInfo.Level.CurrentValue;
        var fitting = tableFacade
            .GetTable<TableTip>()
            .Where(row => row.user_level_min <= level && (row.user_level_max == 0 || level <= row.user_level_max))
            .ToArray();
        string? sid = new RandomEngine().GetRandomElement(fitting ?? [])?.sid_tip;
        tipText.SetRawTextIfNotNull(LanguageConfig.CurrentTable?.GetStringOrDefault(sid, "") ?? "");
    }
}
