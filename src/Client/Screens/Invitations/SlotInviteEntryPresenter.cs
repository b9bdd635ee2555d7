#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotInviteEntryPresenter : Presenter<IInviteEntryInfo>
{
    [Part]
    private readonly Button slotButton = null!;

    [Part]
    private readonly SceneObject profileRoot = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly CrownIconSetter crownIconSetter = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly Label clanNameText = null!;

    [Part]
    private readonly SceneObject loadingRoot = null!;

    [Part]
    private readonly SlotRewardEmphasisPresenter slotReward1 = null!;

    [Part]
    private readonly SceneObject lock1Root = null!;

    [Part]
    private readonly TextSetter band1Text = null!;

    [Part]
    private readonly SlotRewardEmphasisPresenter slotReward2 = null!;

    [Part]
    private readonly SceneObject lock2Root = null!;

    [Part]
    private readonly TextSetter band2Text = null!;

    [Part]
    private readonly SceneObject inActiveRoot = null!;

    protected override void OnSetup(IInviteEntryInfo inviteEntryInfo) => throw new NotImplementedException();
}
