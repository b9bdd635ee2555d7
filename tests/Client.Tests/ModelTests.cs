namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using R3;
using Vorn.Tiel.Model;

public sealed class ModelTests
{
    [Fact]
    public void A_model_releases_what_it_holds_once_in_order_even_if_its_own_end_fails()
    {
        var model = new Model();
        model.Keep("first");
        model.Keep("second");
        Assert.Throws<InvalidOperationException>(model.Dispose);
        model.Dispose();
        model.Keep("late");
        Assert.Equal(["own end, disposed: False", "first", "second", "late"], model.Calls);
    }

    [Fact]
    public void Whoever_turns_back_before_the_next_page_has_come_gets_the_last_one()
    {
        using var pages = new NavigationOutGameModel(ENavigationType.Battle);
        List<string> calls = [];
        using var turns = pages.OnRequestSelect.Subscribe(type => calls.Add($"turn to {type}"));
        using var repeats = pages.OnRequestSelectAgain.Subscribe(type => calls.Add($"{type} again"));
        pages.SetSelectType(ENavigationType.Battle);
        pages.RequestSelect(ENavigationType.Deck);
        pages.RequestSelect(ENavigationType.Battle);
        pages.RequestSelect(ENavigationType.Battle);
        Assert.Equal(["turn to Deck", "turn to Battle", "Battle again"], calls);
    }

    private sealed class Model : ModelBase
    {
        public List<string> Calls { get; } = [];

        public void Keep(string name) => Disposable.Create(() => Calls.Add(name)).AddToModel(this);

        protected override void OnDispose()
        {
            Calls.Add($"own end, disposed: {isDisposed}");
            Dispose();
            throw new InvalidOperationException();
        }
    }
}
