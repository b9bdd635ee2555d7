#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using SkiaSharp;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotChatBattleRequestRaidPresenter : SlotChatBattleRequestCoopPresenter
{
    [Part]
    private readonly TextSetter? raidTitleText;

    [Part]
    private readonly Label? tokenText;

    [Part]
    private readonly SKColor sufficientColor;

    [Part]
    private readonly SKColor insufficientColor;

    protected override void OnSetup(ClanMessage clanMessage) => throw new NotImplementedException();
}
