namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <content>The season's quests, while there are any for the player.</content>
public sealed partial class ContentsOutGameBattlePresenter
{
    [Inject]
    private readonly ISeasonQuestModel seasonQuestModel = null!;

    [Part]
    private readonly ButtonSeasonQuestPresenter? buttonSeasonQuestPresenter;

    private void ShowSeasonQuests() =>
        seasonQuestModel
            .Opened.CombineLatest(seasonQuestModel.Active, static (isOpened, isActive) => isOpened && isActive)
            .Subscribe(isThere =>
            {
                if (isThere)
                    buttonSeasonQuestPresenter?.HideOnHide(this).Show();
                else
                    buttonSeasonQuestPresenter?.Hide();
            })
            .DisposeOnHide(this);
}
