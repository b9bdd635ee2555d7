#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotClanRewardPresenter : Presenter<ClanRewardInfo, Func<int, Task>>
{
    [Part]
    private readonly TextSetter? seasonText;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly NickNameSetter? nickNameSetter;

    [Part]
    private readonly Image? rewardImage;

    [Part]
    private readonly Image? crownImage;

    [Part]
    private readonly Label? rewardAmountText;

    [Part]
    private readonly Label? rankText;

    [Part]
    private readonly Label? crownText;

    [Part]
    private readonly TextSetter? rewardDescText;

    [Part]
    private readonly TextSetterForTime? expireTimerText;

    [Part]
    private readonly StateActivator typeActivator = null!;

    [Part]
    private readonly Button? rewardButton;

    protected override void OnSetup(ClanRewardInfo clanRewardInfo, Func<int, Task> task) => throw new NotImplementedException();
}
