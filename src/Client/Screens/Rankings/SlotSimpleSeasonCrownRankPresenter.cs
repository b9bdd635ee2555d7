#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Slot_Ranking_Battle_Simple")]
public sealed class SlotSimpleSeasonCrownRankPresenter : Presenter<int, ISimpleSeasonCrownRankItemModel>
{
    [Part]
    private readonly Image? rankImage;

    [Part]
    private readonly Label? rankText;

    [Part]
    private readonly NickNameSetter? nickNameSetter;

    protected override void OnSetup(int value, ISimpleSeasonCrownRankItemModel simpleSeasonCrownRankItemModel) =>
        throw new NotImplementedException();
}
