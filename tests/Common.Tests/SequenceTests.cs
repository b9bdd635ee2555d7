namespace Vorn;

using System.Collections.Generic;
using System.Linq;

public sealed class SequenceTests
{
    [Fact]
    public void Merging_fills_up_the_shorter_side()
    {
        Assert.Equal(["1a", "2", "3"], new[] { 1, 2, 3 }.Merge(["a"], (n, s) => $"{n}{s}"));
        Assert.Equal(["0a", "0b"], Enumerable.Empty<int>().Merge(["a", "b"], (n, s) => $"{n}{s}"));
    }

    [Fact]
    public void Conditions_and_makers_run_when_a_walk_gets_to_them()
    {
        var calls = "";
        var source = new[] { "x" }
            .AppendIf(() => Note("c"), () => "y")
            .PrependIf(all => all.Any() && Note("p"), "w")
            .Examine(item => calls += item);
        Assert.Equal("", calls);

        Assert.Equal("w", source.First());
        Assert.Equal("pw", calls);
        Assert.Equal(["w", "x", "y"], source);
        Assert.Equal("pwpwxcy", calls);

        bool Note(string call)
        {
            calls += call;
            return true;
        }
    }

    [Fact]
    public void Defaults_count_only_for_what_is_missing()
    {
        int[] none = [];

        Assert.Equal((0, -3), (none.MaxOrDefault(n => n, 0), new[] { -5, -3 }.MaxOrDefault(n => n, 0)));
        Assert.Equal((7, 2), (none.ElementAtOrDefault(0, 7), new[] { 1, 2 }.Select(n => n).ElementAtOrDefault(1, 7)));
        Assert.Equal(
            ("", "()", "(3,-1,20)"),
            (((List<int>?)null).ToStringElement(), none.ToList().ToStringElement(), new List<int> { 3, -1, 20 }.ToStringElement())
        );
        Assert.True(new List<int> { 1, 1, 2 }.SetWiseEquivalentTo([2, 1]));
    }

    [Fact]
    public void A_fixed_list_is_sorted_in_its_own_places()
    {
        IList<int> view = new System.ArraySegment<int>([9, 3, 2, 1, 0], 1, 3);

        view.Sort();

        Assert.Equal([1, 2, 3], view);
    }
}
