namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Introduces a card that the player has never had: who it is, and what it does.</summary>
[ResourceKey("Clip_New_Chr")]
public sealed class ClipNewCardPresenter : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly CharacterViewImagePresenter? characterImagePresenter;

    /// <summary>The ground in the colour of the grade.</summary>
    [Part]
    private readonly StateActivator? gradeActivator;

    [Part]
    private readonly TextSetter? nameText;

    [Part]
    private readonly TextSetter? descText;

    [Part]
    private readonly Button? okButton;

    protected override void OnSetup(int cardId)
    {
        okButton?.OnClick.Subscribe(this, static (_, clip) => clip.Hide()).DisposeOnHide(this);
        if (tableFacade.GetTable<TableCard>().GetValue(cardId, false) is not { } card)
        {
            Log.Error($"-76286|Invalid card id ({cardId})");
            Hide(); // whoever has opened it waits for that
            return;
        }

        var key = new ReactiveProperty<string>(string.IsNullOrEmpty(card.rid_live2d) ? card.rid_prefab ?? "" : card.rid_live2d);
        characterImagePresenter?.HideOnHide(this).Show(key.DisposeOnHide(this), false);
        gradeActivator?.SetState($"{card.GetCardGrade()}");
        nameText?.SetText(card.sid_name);
        descText?.SetText(card.sid_info);
    }
}
