#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Challenge_Info")]
public sealed class WindowChallengeInfoPresenter : Presenter<ChallengeInfo>
{
    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly Image? bannerImage;

    [Part]
    private readonly SceneObject? bannerLoadingRoot;

    [Part]
    private readonly InfoSlot[] infoSlots = [];

    protected override void OnSetup(ChallengeInfo challengeInfo) => throw new NotImplementedException();

    private sealed class InfoSlot
    {
        [Part]
        private readonly SceneObject root = null!;

        [Part]
        private readonly TextSetter text = null!;
    }
}
