namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>Where a card that walks over the board has walked more often: to which side, and up or down.</summary>
public sealed class KubabaRunningPresenter : Presenter<ReadOnlyReactiveProperty<int>, int, ReadOnlyReactiveProperty<int>, int, FactionType>
{
    [Part]
    private readonly Way row = null!;

    [Part]
    private readonly Way col = null!;

    protected override void OnSetup(
        ReadOnlyReactiveProperty<int> rowValue,
        int rowMax,
        ReadOnlyReactiveProperty<int> colValue,
        int colMax,
        FactionType faction
    )
    {
        rowValue
            .CombineLatest(colValue, static (row, col) => row != 0 || col != 0)
            .Subscribe(this, static (hasWalked, plate) => plate.SetActive(hasWalked))
            .DisposeOnHide(this);
        rowValue.Subscribe((row, rowMax), static (now, way) => way.row.Show(now, way.rowMax)).DisposeOnHide(this);

        // the opponent's board stands on its head
        var up = faction == FactionType.Ally ? 1 : -1;
        colValue.Subscribe((col, colMax, up), static (now, way) => way.col.Show(now * way.up, way.colMax)).DisposeOnHide(this);
    }

    /// <summary>One direction and its opposite.</summary>
    public sealed class Way
    {
        [Part]
        private readonly Area root = null!;

        [Part]
        private readonly SceneObject more = null!;

        [Part]
        private readonly SceneObject less = null!;

        [Part]
        private readonly Label text = null!;

        private int previous;

        public void Show(int value, int max)
        {
            root.Object.SetActive(value != 0);
            more.SetActive(value > 0);
            less.SetActive(value < 0);
            var count = Math.Min(max, Math.Abs(value));
            text.Text = $"{count}";
            text.Ink = count < max ? null : Theme.Go.Light;
            if (count > previous)
                root.Play(Movement.Jump);
            previous = count;
        }
    }
}
