#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform.Layouts;

public sealed class SlotChatBattleStartPresenter : Presenter<ClanMessage>
{
    [Part]
    private readonly SlotChatBattleInfoPresenter? infoPresenter;

    protected override void OnSetup(ClanMessage clanMessage) => throw new NotImplementedException();
}
