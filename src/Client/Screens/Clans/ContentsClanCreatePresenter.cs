#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Contents_Clan_Create")]
public sealed class ContentsClanCreatePresenter : Presenter
{
    [Part]
    private readonly SlotClanConfigPresenter clanConfigPresenter = null!;

    [Part]
    private readonly ButtonPurchasePresenter? purchasePresenter;

    protected override void OnSetup() => throw new NotImplementedException();
}
