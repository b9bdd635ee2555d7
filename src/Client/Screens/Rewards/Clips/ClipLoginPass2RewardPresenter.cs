#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Clip_Login_Pass2_Reward")]
public sealed class ClipLoginPass2RewardPresenter : Presenter
{
    [Part]
    private readonly Button? receiveButton;

    [Part]
    private readonly TextSetter leftDayText = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
