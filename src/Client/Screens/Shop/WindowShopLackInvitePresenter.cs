#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Shop_Lack_Invite")]
public sealed class WindowShopLackInvitePresenter : WindowShopLackPresenterBase
{
    [Part]
    private readonly TextSetter text = null!;

    protected override void OnSetup(string coinNameSid) => throw new NotImplementedException();
}
