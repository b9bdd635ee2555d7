namespace Vorn.Tiel.UI;

using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The masks that a tower lends to units: which there are, how strong they are, and which are worn.</summary>
[JoinsParts]
public sealed class KeikaTowerPresenter : Presenter<TowerEntity>, IFrameStep
{
    [Part]
    private readonly KeikaMaskPresenter[] keikaMaskPresenters = [];

    private TowerEntity tower = null!;
    private TowerData? towerData;

    /// <summary>A tower is there some frames before its data.</summary>
    void IFrameStep.OnFrame()
    {
        if (IsShow && towerData != tower.TowerData)
            Follow(tower.TowerData);
    }

    protected override void OnSetup(TowerEntity towerEntity)
    {
        tower = towerEntity;
        Follow(towerEntity.TowerData);
    }

    protected override void OnHide()
    {
        base.OnHide();
        Follow(null);
    }

    private void Follow(TowerData? data)
    {
        if (towerData != null)
        {
            towerData.OnKeikaMaskAdd -= OnKeikaMask;
            towerData.OnKeikaMaskLevelChanged -= OnKeikaMask;
            towerData.OnKeikaMaskBindCellChanged -= OnKeikaMaskBindCellChanged;
        }

        towerData = data;
        var count = data?.ConstCard?.KeikaMaskMaxCount ?? 0;
        foreach (var mask in keikaMaskPresenters)
            if (mask.KeikaMaskId <= count)
                mask.Show(data!.GetKeikaMask(mask.KeikaMaskId), data.ConstCard!.KeikaMaskMaxLevel);
            else
                mask.Hide();
        if (data is null || count < 1)
            return;

        data.OnKeikaMaskAdd += OnKeikaMask;
        data.OnKeikaMaskLevelChanged += OnKeikaMask;
        data.OnKeikaMaskBindCellChanged += OnKeikaMaskBindCellChanged;
    }

    private void OnKeikaMask(int id, KeikaMaskData mask)
    {
        foreach (var presenter in keikaMaskPresenters)
            if (presenter.KeikaMaskId == id && presenter.IsShow)
                presenter.Refresh(mask);
    }

    private void OnKeikaMaskBindCellChanged(int id, KeikaMaskData mask, int prevCellIndex, int newCellIndex) => OnKeikaMask(id, mask);
}

/// <summary>One of the masks. Until the tower has it, only its place is there.</summary>
[JoinsParts]
public sealed class KeikaMaskPresenter : Presenter<KeikaMaskData?, int>
{
    [Part]
    private readonly SceneObject lvRoot = null!;

    [Part]
    private readonly Label lvText = null!;

    /// <summary>Shows while a unit wears it.</summary>
    [Part]
    private readonly SceneObject activeGlow = null!;

    private int maxLevel;

    /// <summary>From 1 on, in the order in which the tower gets them.</summary>
    public int KeikaMaskId { get; set; }

    public void Refresh(KeikaMaskData? mask)
    {
        var isNew = mask != null && !lvRoot.IsActive;
        lvRoot.SetActive(mask != null);
        activeGlow.SetActive(mask is { BindCellIndex: not KeikaMaskData.NoCell });
        if (mask != null)
            lvText.Text = mask.Level < maxLevel ? $"{mask.Level}" : "M";
        if (isNew)
            Area.Play(Movement.Enter);
    }

    protected override void OnSetup(KeikaMaskData? mask, int maxLevel)
    {
        this.maxLevel = maxLevel;
        Refresh(mask);
    }
}
