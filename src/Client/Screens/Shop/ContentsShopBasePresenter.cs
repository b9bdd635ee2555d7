#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;

public class ContentsShopBasePresenter : Presenter<int>
{
    protected override void OnSetup(int value) => throw new NotImplementedException();
}
