namespace Vorn.Tiel.UI;

using System.Globalization;
using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The unit that the player drags, hanging from the finger.</summary>
[ResourceKey("Floating_Drag_Unit")]
public sealed class FloatingDragUnitPresenter : Presenter<IHasTexture, IDragModel>
{
    [Part]
    private Image rawImage = null!;

    /// <summary>What the unit becomes when it is dropped here.</summary>
    [Part]
    private SceneObject resultRoot = null!;

    [Part]
    private Label starText = null!;

    protected override void OnSetup(IHasTexture hasTexture, IDragModel dragModel)
    {
        rawImage.Sprite = hasTexture.Texture;
        dragModel.ResultStar.Subscribe(ShowResult).DisposeOnHide(this);
        dragModel.IsDragging.Where(static isDragging => !isDragging).Subscribe(_ => Hide()).DisposeOnHide(this);
    }

    private void ShowResult(int star)
    {
        resultRoot.SetActive(star > 0);
        starText.Text = star.ToString(CultureInfo.InvariantCulture);
    }
}
