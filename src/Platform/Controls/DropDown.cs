namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Numerics;
using R3;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Platform.Text;

/// <summary>Shows one of several options; a tap opens the list of all.</summary>
public sealed class DropDown : Pressable
{
    private const float RowHeight = 92;
    private const float MostRows = 6.5f;

    private readonly Subject<int> changes = new();
    private SceneObject? menu;

    public IReadOnlyList<string> Options
    {
        get;
        set
        {
            field = value;
            Close();
            ShowChoice();
        }
    } = [];

    /// <summary>-1 while nothing is chosen.</summary>
    public int Index
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            ShowChoice();
            changes.OnNext(value);
        }
    } = -1;

    /// <summary>Shown while nothing is chosen.</summary>
    public string Placeholder
    {
        get;
        set
        {
            field = value;
            ShowChoice();
        }
    } = "";

    /// <summary>Where the chosen option stands.</summary>
    public Label? Caption { get; set; }

    public Observable<int> OnChange => changes;

    public bool IsOpen => menu.IsAlive();

    public void Close()
    {
        menu?.Destroy();
        menu = null;
    }

    protected override void Act()
    {
        if (IsOpen)
            Close();
        else
            Open();
    }

    protected override void OnWake()
    {
        base.OnWake();
        ShowChoice();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Close();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        changes.OnCompleted();
    }

    private void ShowChoice()
    {
        if (Caption is null)
            return;

        var isChosen = Index >= 0 && Index < Options.Count;
        Caption.Text = isChosen ? Options[Index] : Placeholder;
        Caption.IsQuiet = !isChosen;
    }

    /// <summary>Lays the list over everything else, below the field or above it.</summary>
    private void Open()
    {
        var top = Area;
        while (top.Parent is Area above)
            top = above;
        var field = Area.CanvasRect;
        var height = Math.Min(Options.Count, MostRows) * RowHeight + 24;
        var fitsBelow = field.Bottom + height + Theme.Gap < top.Size.Y;

        menu = SceneObject.OnCanvas("options", top);
        menu.Area.Floats = true;
        menu.AddComponent(new Canvas { Order = 1000 });
        menu.AddComponent(new InputBlocker());
        menu.AddComponent(new OutsidePress(this));
        var paper = Add(menu, field.Width, height);
        paper.Area.Align = Vector2.Zero;
        paper.Area.Margin = new Edges(field.Left, fitsBelow ? field.Bottom + 8 : field.Top - height - 8, 0, 0);
        paper.Area.Padding = new Edges(12);
        paper.AddComponent(new Panel { Kind = PanelKind.Paper, Round = Theme.Medium });
        var view = Add(paper, Extent.Fill(), Extent.Fill()).AddComponent<ScrollView>();
        view.Content.Arrangement = Arrangement.Column;
        for (var i = 0; i < Options.Count; i++)
            AddOption(view.Content.Object, i);
        top.LayoutNow();
        view.ScrollTo((Index - 2) * RowHeight);
        paper.Area.Pivot = new Vector2(0.5f, fitsBelow ? 0 : 1);
        paper.Area.LocalScale = new Vector3(1, 0.7f, 1);
        paper.Area.ScaleTo(1, Movement.Release.Seconds).Eased(Ease.SlapOn).InRealTime();
    }

    private void AddOption(SceneObject into, int index)
    {
        var row = Add(into, Extent.Fill(), RowHeight);
        row.Area.Align = new Vector2(0, 0.5f);
        row.Area.Padding = new Edges(24, 0);
        row.AddComponent(new Panel { Kind = index == Index ? PanelKind.Tint : PanelKind.Flat, TakesPointer = true });
        row.AddComponent(
            new Label
            {
                Text = Options[index],
                Size = Theme.Body,
                Face = index == Index ? Face.Loud : Face.Text,
            }
        );
        row.AddComponent<Button>()
            .OnTap.Subscribe(
                (this, index),
                static (_, chosen) =>
                {
                    chosen.Item1.Close();
                    chosen.Item1.Index = chosen.index;
                }
            );
    }

    private static SceneObject Add(SceneObject into, Extent width, Extent height)
    {
        var made = SceneObject.OnCanvas("", into.Transform);
        (made.Area.Width, made.Area.Height) = (width, height);
        return made;
    }

    /// <summary>A press beside the list closes it.</summary>
    private sealed class OutsidePress(DropDown owner) : Component, IPressTarget
    {
        public void OnPress(in PointerEvent at)
        {
            Stage.Pointer.PlaySound?.Invoke("back");
            owner.Close();
        }

        public void OnRelease(in PointerEvent at, bool isOver) { }

        public void OnPressCancel() { }
    }
}
