namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Asks whether to change a season quest for an advert, <c>Yes</c>, or without one for those who may skip them, <c>Extra1</c>.</summary>
[ResourceKey("Window_Season_Quest_Change_Ad_Confirm")]
public sealed class WindowSeasonQuestChangeAdConfirmPresenter : Presenter<IObserver<EConfirmResult>>
{
    [Inject]
    private readonly ISeasonQuestModel seasonQuestModel = null!;

    [Inject]
    private readonly ISeasonQuestConst seasonQuestConst = null!;

    [Inject]
    private readonly IPrivilegeModel privilegeModel = null!;

    [Part]
    private readonly TextSetter text = null!;

    [Part]
    private readonly ConfirmBinder confirmBinder = null!;

    /// <summary>"Ad" or "Skip".</summary>
    [Part]
    private readonly StateActivator state = null!;

    protected override void OnSetup(IObserver<EConfirmResult> answer)
    {
        confirmBinder.Bind(this, answer);
        seasonQuestModel.QuestTime.Skip(1).Subscribe(_ => Hide()).DisposeOnHide(this);
        var used = seasonQuestModel.ChangeCount.CurrentValue - 1; // the first one of a day is free
        if (used < 0)
        {
            Log.Error($"-76424|WindowSeasonQuestChangeAdConfirmPresenter - 퀘스트 변경 횟수가 잘못됨 {used}");
            Hide();
            return;
        }

        privilegeModel
            .AdSkip.Subscribe(maySkip =>
            {
                state.SetState(maySkip ? "Skip" : "Ad");
                text.SetTextFormat(
                    maySkip ? "doroz_pass_plus_quest_change_ad_confirm" : "quest_change_ad_confirm",
                    used,
                    seasonQuestConst.ConstSeasonQuestChangeAdCount
                );
            })
            .DisposeOnHide(this);
    }
}
