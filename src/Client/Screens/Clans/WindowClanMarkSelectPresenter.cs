#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Clan_Mark_Select")]
public sealed class WindowClanMarkSelectPresenter : WindowPresenter<Action<int>>
{
    [Part]
    private readonly SceneObject clanMarkRoot = null!;

    protected override void OnSetup(Action<int> value) => throw new NotImplementedException();
}
