namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>What a champion does when the player calls on them.</summary>
public sealed class SlotSkillInfoPresenter : Presenter<CardInfo>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly Image? skillIconImage;

    [Part]
    private readonly TextSetter skillText = null!;

    protected override void OnSetup(CardInfo card)
    {
        var row = tableFacade.GetTable<TableCard>()[card.Id];
        skillIconImage.SetSprite(spriteAssetContainer, $"{row.rid_icon}_Skill_Info");
        skillText.SetText($"{row.sid_name}_skill_info");
    }
}
