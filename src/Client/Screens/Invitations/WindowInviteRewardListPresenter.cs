#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Invite_Reward_List")]
public sealed class WindowInviteRewardListPresenter : Presenter
{
    [Part]
    private readonly SceneObject? hostCountRewardRoot;

    [Part]
    private readonly SceneObject? hostEntryRewardRoot;

    [Part]
    private readonly SceneObject? entryRewardRoot;

    protected override void OnSetup() => throw new NotImplementedException();
}
