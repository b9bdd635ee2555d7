namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using R3;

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
