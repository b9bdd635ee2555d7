#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Doroz_Pass_Bonus_Vault")]
public sealed class WindowDorozPassBonusVaultPresenter : Presenter<int>
{
    [Part]
    private readonly Label bonusGoldText = null!;

    [Part]
    private readonly Button receiveButton = null!;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
