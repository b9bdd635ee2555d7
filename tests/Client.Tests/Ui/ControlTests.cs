namespace Vorn.Tiel.UI.Control;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using R3;
using SkiaSharp;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

public sealed class ControlTests : UiTest
{
    [Fact]
    public void Parts_show_in_their_states()
    {
        var board = Make<StateBoard>(
            """
            column StateBoard
                column state
                    note when=normal,locked "both"
                    note when=locked "locked"
                    column grade
                        note when=Epic "epic"
                        note when=state:locked "far"
                column grey
                    label when=grey "sold"
                    label when=coloured "for sale"
            """
        );
        Assert.Equal(["both", "epic", "for sale"], Shown());
        board.state.SetState("locked");
        Assert.Equal(["both", "locked", "epic", "far", "for sale"], Shown());
        board.grade.SetActive(ECardGrade.Rare);
        board.state.SetState("nothing");
        Assert.Equal(["for sale"], Shown());
        board.state.SetActivateAll(true);
        Assert.Equal(["both", "locked", "far", "for sale"], Shown());

        board.grey.SetGrayScale(true);
        Assert.True(board.grey.Object.GetComponent<CanvasGroup>()!.IsGrey);
        Assert.Contains("sold", Shown());
        board.grey.Object.SetGrayScale(false);
        Assert.Contains("for sale", Shown());

        List<string> Shown() => [.. board.Object.GetComponentsInChildren<Label>().Select(static l => l.Text)];
    }

    [Fact]
    public void A_state_shows_its_model_in_the_presenters_that_belong_to_it()
    {
        var board = Make<ModelBoard>("column ModelBoard\n    column models\n        row:NumberRow when=a\n        row:NumberRow when=b");
        board.Show();
        board.models.Show(board, "a", 1);
        var (a, b) = (Row(0), Row(1));
        board.models.Show(board, "b", 2);
        Assert.Equal((false, true, 2), (a.IsShow, b.IsShow, b.Number));
        board.Hide();
        Assert.False(b.IsShow);

        NumberRow Row(int index) => board.models.Transform.GetChild(index).Object.GetComponent<NumberRow>()!;
    }

    [Fact]
    public async Task Choices_go_round_or_stop_at_their_ends()
    {
        var choices = Make<Choices>(
            """
            column Choices
                button cycle
                row steps values=3,5,8
                    button prevButton
                    button nextButton
            """
        );
        await choices.cycle.Setup([new("one"), new("two"), new("three")], 2);
        choices.cycle.Object.GetComponent<Button>()!.Click();
        Assert.Equal((0, "one"), (choices.cycle.index.CurrentValue, choices.cycle.Object.GetComponent<Label>()!.Text));

        var buttons = choices.steps.Object.GetComponentsInChildren<Button>();
        Assert.Equal((3, false), (choices.steps.Value.CurrentValue, buttons[0].Interactable));
        buttons[1].Click();
        Assert.Single(Logged(() => choices.steps.SetValue(4)));
        Assert.Equal(5, choices.steps.Value.CurrentValue);
        choices.steps.SetValue(8);
        Assert.False(buttons[1].Interactable);
    }

    [Fact]
    public async Task Amounts_count_and_texts_type_until_they_are_told_to_end()
    {
        var values = Make<Values>("column Values\n    bar bar\n        stack indicator\n    amount count\n    text words \"abcdef\"");
        foreach (var (rate, drawn, marked) in new[] { (1.4f, 1f, false), (0.4f, 0.4f, true), (float.NaN, 0, false) })
        {
            values.bar.Rate = rate;
            Assert.Equal((rate, drawn), (values.bar.Rate, values.bar.Object.GetComponent<Bar>()!.Rate));
            Assert.Equal(marked, values.bar.Transform.GetChild(0).Object.ActiveSelf);
        }

        values.count.SetCount(10, 2000, EIntToStringFormat.Number);
        var counting = values.count.Animate(1, TestContext.Current.CancellationToken);
        Step(0.05, 0.05);
        Assert.False(counting.IsCompleted);
        using var end = new CancellationTokenSource();
        var typing = values.words.Reveal(end.Token);
        Step(0.05, 0.05);
        var text = values.words.Object.GetComponent<Label>()!;
        Assert.InRange(text.ShownLetters, 0, 5);
        end.Cancel();
        await typing;
        Assert.True(text.ShownLetters > 5);
        for (var i = 0; i < 15; i++)
            Step(0.1);
        await counting;
        Assert.Equal("2,000", values.count.Object.GetComponent<Label>()!.Text);
    }

    [Fact]
    public void The_last_picture_that_was_asked_for_stays()
    {
        var sprites = new SlowSprites();
        var tables = new TableFacade(new TableSetting("", "0123456789abcdef"), null!);
        Stage.Contexts.Create("outgame").RegisterInstance<ISpriteAssetContainer>(sprites);
        var pictures = Make<Pictures>("column Pictures\n    card card\n    picture image");
        var (figure, picture) = (pictures.card.Object.GetComponent<FigureView>()!, pictures.image.Object.GetComponent<Image>()!);
        pictures.card.SetImage(sprites, "Img_Card_Back_03", ECardGrade.Epic, false);
        pictures.card.SetImage(sprites, "card_icon_14014", ECardGrade.Epic, false);
        pictures.image.SetImage("first");
        var second = pictures.image.SetImage("second");
        var plain = Add("plain").AddComponent(new Image());
        plain.SetSprite(sprites, "old");
        plain.SetSprite(sprites, "new");
        sprites.Deliver("second", "first", "Img_Card_Back_03", "new", "old");
        Step(0.1);
        Assert.Same(sprites["new"], plain.Sprite);
        Assert.Equal((14014, null), (figure.Id, pictures.card.Object.GetComponent<Image>()!.Sprite));
        Assert.Same(sprites["second"], picture.Sprite);
        second.Dispose();
        Assert.Null(picture.Sprite);
        Assert.Single(Logged(() => pictures.card.SetCardImage(sprites, tables, 0, false)));
        Assert.Equal(0, figure.Id);
    }

    [Fact]
    public void A_long_list_has_few_cells_and_shows_any_row()
    {
        var board = Make<ListBoard>(
            "column ListBoard height=600\n    list rows gap=0\n        row:NumberRow small height=60\n        row large height=100"
        );
        var rows = board.rows;
        rows.OnSetDataAsObservable().Subscribe(e => e.CellView.Find<NumberRow>()?.Show(((Row)e.CellDataInfo!).Number).HideOnHide(board));
        rows.OnRecycleAsObservable().Subscribe(cell => cell.Find<NumberRow>()?.Hide());
        board.Show();
        for (var i = 0; i < 100; i++)
            rows.CellDataInfos.Add(new Row(i, i % 10 == 9 ? "large" : "small", 0));
        Assert.True(rows.Refresh().IsCompletedSuccessfully);
        var list = rows.View;
        Assert.Equal((0, 9), (list.FirstVisibleDataIndex, list.LastVisibleDataIndex));
        Assert.InRange(board.Object.GetComponentsInChildren<CellView>(true).Count, 10, 12);

        list.JumpToDataIndex(99, 1, 1, onComplete: () => Say("there"));
        Stage.Canvases.Layout();
        Assert.Equal(("there", 99), (Calls.Single(), list.LastVisibleDataIndex));
        Assert.Equal(board.Area.CanvasRect.Bottom, list.GetCellView(99)!.Area.CanvasRect.Bottom, 1f);
        Assert.Equal(98, list.GetCellView(98)!.Find<NumberRow>()!.Number);
        list.JumpToDataIndex(50, 0.5f, 0.5f);
        Stage.Canvases.Layout();
        Assert.Equal(board.Area.CanvasRect.MidY, list.GetCellView(50)!.Area.CanvasRect.MidY, 1f);

        rows.CellDataInfos.RemoveRange(1, 99);
        rows.CellDataInfos.Add(new Row(7, "small", 300));
        _ = rows.Refresh();
        Assert.Equal((1, 300), (list.LastVisibleDataIndex, list.GetCellView(1)!.Area.Size.Y));
        board.Object.Destroy();
        Assert.True(((Row)rows.CellDataInfos[1]).IsOver);
    }

    [Fact]
    public void Pages_turn_one_at_a_time()
    {
        var board = Make<PageBoard>(
            "column PageBoard height=400\n    scroll pages\n" + string.Concat(Enumerable.Repeat("        stack\n", 5))
        );
        var pages = board.pages;
        pages.OnPageChangeStarted.Subscribe(page => Say($"to {page}"));
        pages.OnPageChanged.Subscribe(page => Say($"at {page}"));
        pages.StartPage = 1;
        pages.GoToPage(2);
        Assert.Equal(["to 2", "at 2"], Calls); // already before anything is drawn
        Calls.Clear();
        Step(0.02, 0.02);
        Assert.Equal((2, 0.5f), (pages.CurrentPage, pages.View.NormalisedPosition.X));

        Drag(800, 700);
        Settle();
        Assert.Empty(Calls);
        Drag(900, 200);
        Settle();
        pages.GoToPage(0);
        Settle();
        Assert.Equal(["at 3", "to 3", "to 0", "at 2", "at 1", "at 0"], Calls);

        Stage.Pointer.Wheel(new Vector2(540, board.Area.CanvasRect.MidY), new Vector2(0, -2));
        Settle();
        Assert.Equal(0, pages.View.Position); // a wheel would leave them halfway

        pages.Enabled = false;
        pages.Enabled = true;
        Step(0.02);
        Assert.Equal(0, pages.CurrentPage);

        Drag(900, 100);
        Drag(100, 1000);
        Settle();
        Assert.Equal(("to 0", 0), (Calls.Last(static call => call.StartsWith("to")), pages.View.Position)); // also from beyond the end

        void Drag(float from, float to)
        {
            var y = board.Area.CanvasRect.MidY;
            Stage.Pointer.Down(new Vector2(from, y));
            for (var i = 1; i <= 10; i++)
            {
                Stage.Pointer.Move(new Vector2(from + (to - from) * i / 10, y));
                Step(0.02);
            }

            for (var i = 0; i < 20; i++)
                Step(0.02);
            Stage.Pointer.Up(new Vector2(to, y));
        }

        void Settle()
        {
            for (var i = 0; i < 30; i++)
                Step(0.02);
        }
    }

    [Fact]
    public void The_most_important_badge_shows()
    {
        Assert.Equal(
            "None",
            Make<BadgeBoard>("column BadgeBoard\n    Badge badge notiTypes=CountArenaReward")
                .badge.Object.GetComponentInChildren<StateActivator>()!
                .CurrentState
        ); // in a battle

        var badges = new Badges();
        Stage.Contexts.Create("outgame").RegisterInstance<INotiModel>(badges);
        var board = Make<BadgeBoard>("column BadgeBoard\n    Badge badge notiTypes=CountArenaReward,ExistFriendInvite");
        var state = board.badge.Object.GetComponentInChildren<StateActivator>()!;
        Assert.Equal("None", state.CurrentState);
        badges[ENotiIconType.Red].Value = 1;
        Assert.Equal("Red", state.CurrentState);
        badges[ENotiIconType.RedNumber].Value = 3;
        Assert.Equal("3", Shown());
        using (board.badge.BindTo(ENotiWithParamType.IsNewlyFriendUserId, 5))
            Assert.Equal("6", Shown());
        Assert.Equal("3", Shown());

        string Shown() => string.Concat(board.Object.GetComponentsInChildren<Label>().Select(static l => l.Text));
    }

    [Fact]
    public void Widgets_stay_over_what_they_belong_to()
    {
        var camera = Add("camera").AddComponent(new BattleCamera());
        var mob = Add("mob").Transform;
        var widget = AddArea("widget").AddComponent(new FloatingUI());
        (widget.Area.Width, widget.Area.Height) = (100, 20);
        mob.Position = new Vector3(2, 0, 1);
        widget.Setup(camera, mob, Vector3.UnitY);
        AssertIsOver(mob.Position + Vector3.UnitY);
        mob.Position = Vector3.Zero;
        Step(0.02, 0.02);
        AssertIsOver(Vector3.UnitY);

        widget.Setup(camera, new Vector3(1, 0, 1), default);
        var place = widget.Area.Offset;
        camera.Transform.Position = Vector3.UnitX;
        Step(0.02, 0.02);
        Assert.Equal(place, widget.Area.Offset);

        void AssertIsOver(Vector3 world)
        {
            Stage.Canvases.Layout();
            var (r, expected) = (widget.Area.CanvasRect, camera.ToScreen(world));
            Assert.Equal(new SKPoint(expected.X, expected.Y), new SKPoint(r.MidX, r.MidY));
        }
    }

    private T Make<T>(string layout)
        where T : Component
    {
        Layouts.Define(typeof(T).Name, layout);
        var made = Layouts.Find(typeof(T).Name)!.Instantiate<T>(Canvas.Transform);
        Stage.Canvases.Layout();
        return made;
    }

    private sealed class StateBoard : Component
    {
        [Part]
        public readonly StateActivator state = null!;

        [Part]
        public readonly CardGradeActivator grade = null!;

        [Part]
        public readonly GrayScaleController grey = null!;
    }

    private sealed class ModelBoard : Presenter
    {
        [Part]
        public readonly PresenterActivator models = null!;

        protected override void OnSetup() { }
    }

    private sealed class NumberRow : Presenter<int>
    {
        public int Number { get; private set; }

        protected override void OnSetup(int argument) => Number = argument;
    }

    private sealed class Choices : Component
    {
        [Part]
        public readonly CycleButton cycle = null!;

        [Part]
        public readonly PrevNextIntView steps = null!;
    }

    private sealed class Values : Component
    {
        [Part]
        public readonly BarImageScaler bar = null!;

        [Part]
        public readonly CountAnimator count = null!;

        [Part]
        public readonly RevealText words = null!;
    }

    private sealed class Pictures : Component
    {
        [Part]
        public readonly CardImageSetter card = null!;

        [Part]
        public readonly ImageSetter image = null!;
    }

    /// <summary>Gives pictures in the order in which the test wants them to come.</summary>
    private sealed class SlowSprites : ISpriteAssetContainer
    {
        private readonly Dictionary<string, TaskCompletionSource<Sprite?>> loads = [];

        public Sprite? this[string name] => loads[name].Task.GetAwaiter().GetResult();

        public Task<Sprite?> GetSprite(string? name, bool showLog) => Find(name!).Task;

        public void Deliver(params string[] names)
        {
            foreach (var name in names)
                Find(name).SetResult(Vorn.Tiel.Platform.Look.Icons.Gold);
        }

        private TaskCompletionSource<Sprite?> Find(string name) =>
            loads.TryGetValue(name, out var load) ? load : loads[name] = new TaskCompletionSource<Sprite?>();
    }

    private sealed class ListBoard : Presenter
    {
        [Part]
        public readonly SimpleScrollerDataProvider rows = null!;

        protected override void OnSetup() { }
    }

    private sealed class PageBoard : Component
    {
        [Part]
        public readonly PageScrollView pages = null!;
    }

    private sealed class BadgeBoard : Component
    {
        [Part]
        public readonly SlotNotiSetter badge = null!;
    }

    private sealed class Row(int number, string kind, float height) : CellDataInfo
    {
        public int Number => number;

        public bool IsOver { get; private set; }

        public override string Identifier => kind;

        public override float PreferredHeight => height;

        protected override void OnDispose() => IsOver = true;
    }

    /// <summary>Kinds with "Count" in their name show a number, the others a dot.</summary>
    private sealed class Badges : INotiModel
    {
        private readonly Dictionary<ENotiIconType, ReactiveProperty<int>> values = new()
        {
            [ENotiIconType.Red] = new(0),
            [ENotiIconType.RedNumber] = new(0),
        };

        public ReactiveProperty<int> this[ENotiIconType icon] => values[icon];

        public INotiInfo? GetNotiInfo(ENotiType type) => Find($"{type}".StartsWith("Count", StringComparison.Ordinal));

        public INotiInfo? GetNotiInfo(ENotiWithParamType type, int id) => Find(true);

        public INotiInfo? GetNotiInfo(ENotiWithParamType type, int id, int param2) => null;

        public INotiInfo? GetNotiInfo(ENotiWithParamType type, int param1, int param2, int param3) => null;

        private Info Find(bool counts)
        {
            var icon = counts ? ENotiIconType.RedNumber : ENotiIconType.Red;
            return new Info(icon, values[icon]);
        }

        private sealed record Info(ENotiIconType IconType, ReadOnlyReactiveProperty<int> Value) : INotiInfo
        {
            public void Dispose() { }
        }
    }
}
