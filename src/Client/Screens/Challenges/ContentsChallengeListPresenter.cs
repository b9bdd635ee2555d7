#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class ContentsChallengeListPresenter : Presenter<IOnClickChallengeSlotListener, ChallengeInfo>
{
    [Part]
    private readonly Area inProgressRoot = null!;

    [Part]
    private readonly Area scheduleRoot = null!;

    [Part]
    private readonly SceneObject inProgressEmptyRoot = null!;

    [Part]
    private readonly SceneObject scheduleEmptyRoot = null!;

    [Part]
    private readonly SceneObject inProgressTitleRoot = null!;

    [Part]
    private readonly SceneObject scheduleTitleRoot = null!;

    protected override void OnSetup(IOnClickChallengeSlotListener onClickChallengeSlotListener, ChallengeInfo challengeInfo) =>
        throw new NotImplementedException();
}
