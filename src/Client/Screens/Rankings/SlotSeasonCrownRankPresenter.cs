#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Slot_Ranking_Battle")]
public sealed class SlotSeasonCrownRankPresenter : Presenter<int, ISeasonCrownRankItemModel, bool>
{
    [Part]
    private readonly Button? slotButton;

    [Part]
    private readonly Image? rankImage;

    [Part]
    private readonly Label? rankText;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly NickNameSetter? nickNameSetter;

    [Part]
    private readonly ClanImageSetter? clanImageSetter;

    [Part]
    private readonly Label? clanNameText;

    [Part]
    private readonly CrownIconSetter? crownIconSetter;

    [Part]
    private readonly Label? crownText;

    [Part]
    private readonly SceneObject? userBGImage;

    protected override void OnSetup(int value, ISeasonCrownRankItemModel seasonCrownRankItemModel, bool isSo) =>
        throw new NotImplementedException();
}
