#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform.Layouts;

public class SlotChatBattleRequestCoopPresenter : SlotChatBattleRequestPresenter
{
    [Part]
    private readonly SlotProfileCardPresenter[] unitCards = [];

    [Part]
    private readonly SlotProfileCardPresenter? towerCard;

    protected override void OnSetup(ClanMessage clanMessage) => throw new NotImplementedException();
}
