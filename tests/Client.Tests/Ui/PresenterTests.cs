namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;

public sealed class PresenterTests : StageTest
{
    private readonly Sheet sheet;

    public PresenterTests() => sheet = Make("sheet");

    [Fact]
    public void What_a_showing_began_ends_with_it()
    {
        sheet.OnShowAsObservable().Subscribe(_ => Say("shows"));
        sheet.Show("a");
        Disposable.Create(() => Say("end of a")).DisposeOnHide(sheet);
        var showing = sheet.Showing;
        sheet.Show("b");
        Assert.Equal(["shows", "initialise", "setup a", "end of a", "shows", "setup b"], Calls);
        Assert.True(showing.IsCancellationRequested);
        Assert.False(sheet.Showing.IsCancellationRequested);

        Calls.Clear();
        sheet.OnHideAsObservable().Subscribe(_ => sheet.Hide());
        sheet.OnHideAsObservable().Subscribe(_ => Say("hides"));
        Disposable.Create(() => Say($"end of b, active: {sheet.Object.ActiveSelf}")).DisposeOnHide(sheet);
        sheet.Hide();
        Assert.Equal(["on hide", "hides", "end of b, active: False"], Calls);
        Assert.True(sheet.Showing.IsCancellationRequested);
    }

    [Fact]
    public void Whoever_shows_it_again_at_its_end_sees_it_begin_anew()
    {
        sheet.Object.AddComponent(new Switch(Say));
        sheet.Show("a");
        sheet.OnHideAsObservable().Take(1).Subscribe(_ => sheet.Show("b"));
        Calls.Clear();
        sheet.Hide();
        Assert.Equal(["on hide", "off", "on", "setup b"], Calls);
        Assert.True(sheet is { IsShow: true, Object.IsActive: true });
    }

    [Fact]
    public void Inner_presenters_hide_after_their_window_and_only_while_they_are_its_own()
    {
        var (inner, late, lent) = (Make("inner"), Make("late"), Make("lent"));
        var factory = new PoolingPresenterFactory(new PresenterTemplateContainer(), new ComponentPool(Add("pool").Transform));
        sheet.Show("a");
        inner.Show("b").HideOnHide(sheet);
        lent.Show("c").HideOnHide(sheet);
        factory.ReturnToPool(lent);
        lent.Show("d"); // for somebody else
        sheet.WhenHidden = () => Say($"inner: {inner.IsShow}");
        Calls.Clear();
        sheet.Hide();
        Assert.Equal(["on hide", "inner: True", "on hide"], Calls);
        Assert.Equal((false, true), (inner.IsShow, lent.IsShow));

        late.Show("e").ReturnToPoolOnHide(factory).HideOnHide(sheet);
        Assert.False(late.IsShow);
    }

    [Fact]
    public void Waiters_hear_of_a_hide_that_has_been_and_of_the_end()
    {
        sheet.OnHideAsObservable().Take(1).Subscribe(_ => Say("hidden already"));
        sheet.Show("a");
        sheet.OnHideAsObservable().Subscribe(_ => Say("hides"), _ => Say("over"));
        var tie = Disposable.Create(() => Say("end"));
        tie.DisposeOnDestroy(sheet);
        Calls.Clear();
        sheet.Object.Destroy();
        Assert.Equal(["on hide", "hides", "end", "over"], Calls);
        Assert.False(sheet.Show("b") is Sheet { IsShow: true });
        Assert.DoesNotContain("setup b", Calls);
    }

    [Fact]
    public void A_failing_end_keeps_none_of_the_others()
    {
        sheet.Show("a");
        sheet.WhenHidden = static () => throw new InvalidOperationException("at hide");
        Disposable.Create(static () => throw new InvalidOperationException("at end")).DisposeOnHide(sheet);
        Disposable.Create(() => Say("still ended")).DisposeOnHide(sheet);
        var lines = Logged(sheet.Hide);
        Assert.Equal(2, lines.Count);
        Assert.Equal("still ended", Calls.Last());
        Assert.False(sheet.Object.ActiveSelf);
    }

    [Fact]
    public void Work_that_comes_late_stops_after_its_wait()
    {
        var picture = new TaskCompletionSource<string>();
        sheet.Show("a");
        Wait(sheet, picture.Task).FireAndForget();
        sheet.Show("b");
        Wait(sheet, picture.Task).FireAndForget();
        Calls.Clear();
        Assert.Empty(Logged(() => picture.SetResult("picture")));
        Step(0.1);
        Assert.Equal(["picture for b"], Calls);

        async Task Wait(Sheet on, Task<string> loading)
        {
            var text = on.Text;
            Say($"{await loading.While(on.Showing)} for {text}");
        }
    }

    [Fact]
    public void Presenters_without_a_model_hide()
    {
        Sheet?[] places = [Make("1"), null, Make("3"), Make("4")];
        PresenterUtility.ShowWithModels(places, ["a", "b", "c"], static (place, text) => place.Show(text));
        Assert.Equal(["a", "c", ""], places.OfType<Sheet>().Select(static p => p.IsShow ? p.Text : ""));
        PresenterUtility.ShowWithModels<Sheet, string>(places, null, static (place, text) => place.Show(text));
        Assert.DoesNotContain(places, static p => p is { IsShow: true });
    }

    private Sheet Make(string name) => Add(name).AddComponent(new Sheet(Say));

    private sealed class Switch(Action<string> say) : Component
    {
        protected override void OnEnable() => say("on");

        protected override void OnDisable() => say("off");
    }

    private sealed class Sheet(Action<string> say) : Presenter<string>
    {
        public string Text { get; private set; } = "";

        public Action? WhenHidden { get; set; }

        protected override void OnInitialize() => say("initialise");

        protected override void OnSetup(string argument)
        {
            Text = argument;
            say($"setup {argument}");
        }

        protected override void OnHide()
        {
            say("on hide");
            WhenHidden?.Invoke();
        }
    }
}
