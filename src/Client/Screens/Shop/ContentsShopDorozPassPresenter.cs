#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class ContentsShopDorozPassPresenter : ContentsShopPresenter
{
    [Part]
    private readonly TextSetter? infoText;

    [Part]
    private readonly Template passPlusSlotAsset = null!;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
