namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A tower uses its skill.</summary>
public sealed class ClipTowerSkillCutScene : Presenter<ITowerCardSlot>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly TextSetter text = null!;

    [Part]
    private readonly FigureView? image;

    /// <summary>It lies behind the other parts around it.</summary>
    protected override void OnSetup(ITowerCardSlot slot)
    {
        Transform.SiblingIndex = 0;
        text.SetText(tableFacade.GetTable<TableCard>()[slot.CardId].sid_skill);
        if (image != null)
            image.Id = slot.CardId;
    }
}
