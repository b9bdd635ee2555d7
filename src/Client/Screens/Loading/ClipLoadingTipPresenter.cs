namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Tells something worth knowing while the player waits.</summary>
public sealed class ClipLoadingTipPresenter : Presenter
{
    private static readonly TimeSpan TimeToRead = TimeSpan.FromSeconds(5);

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Part]
    private readonly TextSetter? tipText;

    protected override void OnSetup()
    {
        var level = userInfo.Level.CurrentValue;
        var fitting = tableFacade
            .GetTable<TableTip>()
            .Where(row => row.user_level_min <= level && (row.user_level_max == 0 || level <= row.user_level_max))
            .Select(static row => row.sid_tip)
            .ToArray();
        var chance = new RandomEngine();
        ShowTip(chance.GetRandomElement(fitting));
        Observable
            .Interval(TimeToRead, Stage.TimeProvider)
            .Subscribe(_ =>
            {
                ShowTip(chance.GetRandomElement(fitting));
                tipText?.Area.Play(Movement.Open);
            })
            .DisposeOnHide(this);
    }

    private void ShowTip(string? sid) => tipText.SetRawTextIfNotNull(LanguageConfig.CurrentTable?.GetStringOrDefault(sid, "") ?? "");
}
