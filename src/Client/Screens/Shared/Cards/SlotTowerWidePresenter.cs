namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The same for the tower of a deck, which is wider and has its name on it.</summary>
public sealed class SlotTowerWidePresenter : SlotCardPresenter
{
    [Part]
    private readonly TextSetter? nameText;

    [Part]
    private readonly Image? iconImage;

    [Part]
    private readonly Image? frameImage;

    [Part]
    private readonly SceneObject? specialRuneFrame;

    [Part]
    private readonly StateActivator? stateActivator;

    protected override void OnSetup(CardInfo card)
    {
        var row = tableFacade.GetTable<TableCard>()[card.Id];
        if (string.IsNullOrEmpty(row.sid_name))
            nameText.SetRawTextIfNotNull("");
        else
            nameText.SetTextIfNotNull(row.sid_name);
        iconImage.SetSprite(spriteAssetContainer, SpriteNameUtility.GetWideSlotCardIconName(row.rid_icon));
        card.IsActiveSpecialRune.Subscribe(isActive => SetFrame(row.GetCardGrade(), isActive, Showing).FireAndForget()).DisposeOnHide(this);
        base.OnSetup(card);
    }

    private async Task SetFrame(ECardGrade grade, bool isSpecial, CancellationToken showing)
    {
        frameImage.SetActiveIfNotNull(!isSpecial);
        specialRuneFrame.SetActiveIfNotNull(isSpecial);
        if (isSpecial)
            stateActivator?.SetState($"{grade}");
        else if (frameImage != null)
            frameImage.Sprite = await spriteAssetContainer
                .GetSprite(SpriteNameUtility.GetSlotCardFrameName(grade, true), true)
                .While(showing);
    }
}
