#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Tooltip_BloodGem_Exchange")]
public sealed class TooltipBloodGemInfoPresenter : TooltipPresenter
{
    [Part]
    private readonly ExchangeInfo[] exchangeInfos = [];

    protected override void OnSetup() => throw new NotImplementedException();

    private sealed class ExchangeInfo
    {
        [Part]
        private readonly SceneObject root = null!;

        [Part]
        private readonly float grade;

        [Part]
        private readonly Label cardCount = null!;

        [Part]
        private readonly Label bloodGemCount = null!;
    }
}
