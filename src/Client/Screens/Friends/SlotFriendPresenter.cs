#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Slot_Clan_Friend")]
public sealed class SlotFriendPresenter : Presenter<IFriendDataModel>
{
    [Part]
    private readonly SceneObject favoriteRoot = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameSetter = null!;

    [Part]
    private readonly NickNameSetter nickNameOfflineSetter = null!;

    [Part]
    private readonly ClanImageSetter clanImageSetter = null!;

    [Part]
    private readonly TextSetter clanNameText = null!;

    [Part]
    private readonly BandIconSetter bandIconSetter = null!;

    [Part]
    private readonly CrownIconSetter crownIconSetter = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly StateActivator onlineStateActivator = null!;

    [Part]
    private readonly SceneObject insufficientRaidTokenRoot = null!;

    [Part]
    private readonly SceneObject unknownRaidTokenRoot = null!;

    protected override void OnSetup(IFriendDataModel friendDataModel) => throw new NotImplementedException();
}
