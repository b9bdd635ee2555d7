namespace Vorn.Tiel;

using System;
using System.Linq;
using System.Numerics;
using System.Threading;
using SkiaSharp;
using Vorn.Tiel.Platform;

public sealed class HelperTests : StageTest
{
    private readonly RandomEngine random = new(7);

    private static CancellationToken Going => TestContext.Current.CancellationToken;

    [Fact]
    public void Chance_keeps_its_bounds_and_repeats_with_its_seed()
    {
        Assert.Equal([0, 1, 2], Enumerable.Range(0, 100).Select(_ => random.Range(0, 2)).Distinct().Order());
        Assert.Equal(int.MaxValue - 1, random.Range(int.MaxValue - 1, int.MaxValue));
        Assert.Equal((false, true), (random.Bool(0), random.Bool(1)));
        Assert.All(Enumerable.Range(0, 100), _ => Assert.InRange(random.GetPositionInCircle(Vector3.One, 2).X, -1, 3));
        random.SetSeed(3);
        Assert.Equal(new RandomEngine(3).Range(0, 1_000_000), random.Range(0, 1_000_000));
        Assert.Equal([1, 3, 5, 7, 9], random.GetSpreadValue(0, 10, 5, 0));
    }

    [Theory]
    [InlineData(10, 3, 3)]
    [InlineData(10, 1, 1)]
    [InlineData(10, 0, 1)]
    [InlineData(2, 5, 2)]
    [InlineData(0, 3, 0)]
    public void Parts_add_up_to_their_amount(int value, int splitCount, int most)
    {
        for (var i = 0; i < 50; i++)
        {
            int[] parts = [.. random.GetSplitValue(value, splitCount)];
            Assert.Equal(value, parts.Sum());
            Assert.InRange(parts.Length, Math.Min(1, most), most);
        }
    }

    [Fact]
    public void Elements_are_drawn_without_repeating_and_by_weight()
    {
        var letters = "abcdefgh";
        var shuffled = random.GetShuffleElements(letters);
        Assert.Equal(letters, string.Concat(shuffled.Order()));
        Assert.NotEqual(string.Concat(shuffled), string.Concat(shuffled));
        Assert.Equal(2, random.GetRandomElements("ab", 3).Distinct().Count());
        Assert.Null(random.GetRandomElement(Array.Empty<string>()));
        Assert.Equal(default, random.GetWeightRandomElement(letters, static _ => 0));
        var drawn = Enumerable
            .Range(0, 1000)
            .Select(_ =>
                random.GetWeightRandomElement(
                    letters,
                    static l =>
                        l switch
                        {
                            'b' => 1,
                            'c' => 3,
                            _ => -1,
                        }
                )
            )
            .ToList();
        Assert.Equal("bc", string.Concat(drawn.Distinct().Order()));
        Assert.InRange(drawn.Count(static l => l == 'c'), 650, 850);
    }

    [Fact]
    public void Pieces_of_windows_are_changed_only_while_they_exist()
    {
        var piece = SceneObject.OnCanvas("piece");
        var image = piece.AddComponent(new Plain { Colour = SKColors.Red });
        image.SetAlpha(0.5f);
        Assert.Equal(SKColors.Red.WithAlpha(128), image.Colour);
        image.SetGrayScale(true);
        Assert.Equal((true, SKColors.White), (image.IsGrey, image.Colour));
        image.SetGrayScale(true, SKColors.Blue);
        Assert.Equal((false, SKColors.Blue), (image.IsGrey, image.Colour));
        image.SetGrayScale(false, SKColors.Red);
        Assert.Equal((false, SKColors.White), (image.IsGrey, image.Colour));

        var top = Add("Root");
        piece.SetParentIfNotNull(top.Transform);
        Assert.Equal("/Root/piece", piece.Transform.GetHierarchyTransformPath());
        Assert.Equal("/Root/piece/Vorn.Tiel.HelperTests+Plain", image.GetHierarchyPath());
        Assert.Equal((0, 1.5f), (EngineExtensions.InverseLerpUnClamped(2, 2, 5), EngineExtensions.InverseLerpUnClamped(0, 10, 15)));

        piece.Destroy();
        image.SetActiveIfNotNull(true);
        image.SetAlphaIfNotNull(0);
        piece.SetParentIfNotNull(top.Transform);
        ((Plain?)null).SetActiveIfNotNull(true);
        Assert.Equal((0, SKColors.White), (top.Transform.ChildCount, image.Colour));
    }

    [Fact]
    public void A_wait_for_an_animation_ends_after_one_pass_or_with_what_it_waits_for()
    {
        var animator = Add("clip").AddComponent(new Animator());
        animator.Use(ClipFile.Parse("clip", ["Idle 1 loop", "Open 0.2", "    Lift 0:0 1:9"]));
        var opening = animator.WaitForAnimatorState("Open", Going, false);
        Step(0.1, 0.1, 0.1);
        Assert.False(opening.IsCompleted);
        Step(0.1);
        Assert.True(opening.IsCompletedSuccessfully);
        Assert.Equal(9, animator.Read("Lift"));

        var loop = animator.WaitForAnimatorState("Idle", Going, false, -1, 0.85f);
        Step(0.1, 0.1, 0.1);
        Assert.False(loop.IsCompleted);
        Step(0.1);
        Assert.True(loop.IsCompletedSuccessfully);

        using var cancellation = new CancellationTokenSource();
        var cancelled = animator.WaitForAnimatorState("Open", cancellation.Token, rebind: false);
        cancellation.Cancel();
        Step(0.1);
        Assert.True(cancelled.IsCompletedSuccessfully);
        Assert.Equal((1, 9), (animator.Current.NormalisedTime, animator.Read("Lift")));

        var unknown = animator.WaitForAnimatorState("Gone", Going);
        Step(0.1, 0.1, 0.1);
        Assert.True(unknown.IsCompletedSuccessfully && animator.Current.Is("Idle"));

        var hidden = animator.WaitForAnimatorState("Open", Going);
        animator.SetActive(false);
        Step(0.1);
        Assert.True(hidden.IsCompletedSuccessfully);
    }

    private sealed class Plain : Graphic
    {
        public override void Draw(Painter painter) { }
    }
}
