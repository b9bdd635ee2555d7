#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class ContentsStaticShopPresenter : ContentsShopPresenter
{
    [Part]
    private readonly Button? boxInfoButton;

    [Part]
    private readonly SceneObject? expireTimeRoot;

    [Part]
    private readonly TextSetterForTime? expireTimeText;

    [Part]
    private readonly SceneObject? middleAreaRoot;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
