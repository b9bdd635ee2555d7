#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Clip_Arena_Grade")]
public sealed class ClipChangeArenaPresenter : Presenter<bool, int>
{
    [Part]
    private readonly StateActivator? activator;

    [Part]
    private readonly BandImageSetter? bandImageSetter;

    [Part]
    private readonly TextSetter? arenaUpDescText1;

    [Part]
    private readonly TextSetter? arenaUpDescText2;

    [Part]
    private readonly TextSetter? arenaUpDescText3;

    [Part]
    private readonly TextSetter? leaguePassRewardText;

    [Part]
    private readonly Button? buttonOk;

    protected override void OnSetup(bool isSo, int value) => throw new NotImplementedException();
}
