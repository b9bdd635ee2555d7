namespace Vorn.Tiel.UI.Control;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;

/// <summary>Shows the picture of an item.</summary>
[JoinsParts("picture")]
public sealed class ItemImageSetter : Component
{
    /// <summary>None before it wakes, and it may be filled while it is still switched off.</summary>
    [Inject]
    private readonly TableFacade? tableFacade;

    private ImageSetter Picture => field ??= Object.GetComponent<ImageSetter>() ?? Object.AddComponent(new ImageSetter());

    public void SetItemImage(int itemId) => Picture.SetImage(tableFacade.GetItemIconRid(itemId));
}
