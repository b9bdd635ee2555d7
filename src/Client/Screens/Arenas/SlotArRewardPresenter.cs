#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotArRewardPresenter : Presenter<tc_crown_reward>
{
    [Part]
    private readonly SlotRewardPresenter backReward = null!;

    [Part]
    private readonly SlotRewardPresenter frontReward = null!;

    [Part]
    private readonly SlotEmoticonPresenter? emoticonItemRoot;

    [Part]
    private readonly StateActivator? stateActivator;

    [Part]
    private readonly TextSetter? receiveText;

    [Part]
    private readonly SceneObject leftRoot = null!;

    [Part]
    private readonly SceneObject rightRoot = null!;

    protected override void OnSetup(tc_crown_reward tc_crown_reward) => throw new NotImplementedException();
}
