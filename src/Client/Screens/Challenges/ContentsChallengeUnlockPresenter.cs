#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;

public sealed class ContentsChallengeUnlockPresenter : Presenter
{
    [Part]
    private readonly ContentsChallengeListPresenter listPresenter = null!;

    [Part]
    private readonly ContentsChallengeDetailPresenter detailPresenter = null!;

    protected override void OnSetup() => throw new NotImplementedException();
}
