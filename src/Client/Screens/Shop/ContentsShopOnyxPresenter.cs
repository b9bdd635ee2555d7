#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class ContentsShopOnyxPresenter : ContentsShopPresenter
{
    [Part]
    private readonly Label? onyxText;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
