namespace Vorn.Tiel.UI;

using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <summary>A victory box and the slot that shows it.</summary>
public readonly record struct VBoxModelPresenter(IVBoxModel? VBoxModel, SlotVBoxPresenter? VBoxPresenter)
{
    public bool IsValid => VBoxModel is not null && VBoxPresenter.IsAlive();
}
