#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;

public sealed class GameOptionPresenter : Presenter
{
    [Part]
    private readonly GraphicOptionPresenter? graphicOptionPresenter;

    [Part]
    private readonly SoundOptionPresenter? soundOptionPresenter;

    [Part]
    private readonly LanguageOptionPresenter? languageOptionPresenter;

    protected override void OnSetup() => throw new NotImplementedException();
}
