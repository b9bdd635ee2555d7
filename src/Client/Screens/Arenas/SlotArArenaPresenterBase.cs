#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public class SlotArArenaPresenterBase : SlotArBandPresenterBase
{
    [Part]
    private readonly ArenaColorSetting arenaColorSetting = null!;

    [Part]
    private readonly Image? bgImage;

    [Part]
    private readonly ArenaImageSetter? arenaImageSetter;

    [Part]
    private readonly CardImageSetter[] cards = [];

    protected override void OnSetup(tc_band tc_band) => throw new NotImplementedException();
}
