namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The picture of an emoticon that can be picked.</summary>
[ResourceKey("Slot_InGame_Emote_Icon")]
public sealed class SlotEmoteIcon : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly Image image = null!;

    protected override void OnSetup(int emoticonId) =>
        image.SetSprite(spriteAssetContainer, tableFacade.GetTable<TableEmote>().GetValue(emoticonId, true)!.rid_icon);
}
