#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Clan_Config")]
public sealed class WindowClanConfigPresenter : WindowPresenter<IObserver<ConfigClanInfo>, int>
{
    [Part]
    private readonly SlotClanConfigPresenter slotClanConfigPresenter = null!;

    [Part]
    private readonly Button confirmButton = null!;

    protected override void OnSetup(IObserver<ConfigClanInfo> configClanInfo, int value) => throw new NotImplementedException();
}
