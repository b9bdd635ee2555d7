#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotInviteCountPresenter : Presenter<InviteCountRewardInfo>
{
    [Part]
    private readonly TextSetter inviteCountText = null!;

    [Part]
    private readonly SlotRewardEmphasisPresenter slotRewardEmphasisPresenter = null!;

    [Part]
    private readonly SceneObject lockRoot = null!;

    protected override void OnSetup(InviteCountRewardInfo inviteCountRewardInfo) => throw new NotImplementedException();
}
