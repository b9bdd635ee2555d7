#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

public sealed class ContentBoxProbabilityCardPresenter : Presenter<tc_box, int>
{
    [Part]
    private readonly TextSetter? arenaText;

    [Part]
    private readonly GradeProbabilityView[] views = [];

    protected override void OnSetup(tc_box tc_box, int value) => throw new NotImplementedException();

    private sealed class GradeProbabilityView
    {
        [Part]
        private readonly ECardGrade grade;

        [Part]
        private readonly SceneObject slot = null!;

        [Part]
        private readonly Label? gradeProbabilityText;

        [Part]
        private readonly SceneObject? cardNode;
    }
}
