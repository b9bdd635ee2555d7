namespace Vorn.Tiel;

using System;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

public sealed class AssetContainerTests : StageTest
{
    private readonly TaskCompletionSource<object?> slow = new();

    public AssetContainerTests()
    {
        Stage.Assets.Add(static key => key == "app" ? Task.FromResult<object?>(Atlas("gold", "gem")) : null);
        Stage.Assets.Add(key => key == "scene" ? slow.Task : null);
        Stage.Assets.AddLabel("App", "app");
        Stage.Assets.AddLabel("Scene", "scene");
    }

    [Fact]
    public async Task A_picture_is_found_in_the_application_and_then_in_the_scene()
    {
        using var app = new SpriteAssetContainer("App");
        using var scene = new SpriteAssetContainer("Scene");
        var early = app.GetSprite("gold", true);
        Assert.False(early.IsCompleted);
        app.RegisterChild(scene);
        app.RegisterChild(scene);
        scene.Load().FireAndForget();
        Step(0.1);
        Assert.NotNull(await early);
        Assert.True(app.GetSprite("gem", true).IsCompletedSuccessfully);

        var late = app.GetSprite("card", true);
        Step(0.1, 0.1);
        Assert.False(late.IsCompleted);
        slow.SetResult(Atlas("card", "gold"));
        Step(0.1, 0.1, 0.1);
        Assert.NotNull(await late);
        Assert.Equal(["Error: -76140|sprite nothing is not exist on SpriteAssetContainer"], Logged(() => app.GetSprite("nothing", true)));

        app.UnregisterChild(scene);
        var image = SceneObject.OnCanvas().AddComponent(new Image { Sprite = Icons.Gold });
        image.SetSprite(app, "card");
        Assert.Null(image.Sprite);
    }

    [Fact]
    public async Task Nobody_waits_for_pictures_that_never_come()
    {
        using var empty = new SpriteAssetContainer("");
        empty.Load().FireAndForget();
        Assert.Null(await empty.GetSprite("gold", false));

        var left = new SpriteAssetContainer("Scene");
        var broken = new SpriteAssetContainer("Scene");
        var (first, second) = (left.GetSprite("card", false), broken.GetSprite("card", false));
        broken.Load().FireAndForget();
        left.Dispose();
        slow.SetException(new IOException("The disk is gone."));
        Step(0.1, 0.1);
        Assert.Null(await first);
        Assert.Null(await second);
    }

    [Fact]
    public async Task Pictures_that_are_loaded_again_are_waited_for()
    {
        using var scene = new SpriteAssetContainer("Scene");
        scene.Dispose();
        scene.Load().FireAndForget();
        var early = scene.GetSprite("card", false);
        slow.SetResult(Atlas("card"));
        Step(0.1, 0.1);
        Assert.NotNull(await early);
    }

    [Fact]
    public void Templates_load_once_and_tell_how_far_they_are()
    {
        Stage.Assets.AddLabel("Windows", "scene");
        using var preload = new PreloadAssetContainer("Windows");
        var first = preload.Preload();
        var second = preload.Preload();
        for (var i = 0; i < 100; i++)
            Step(0.1);
        Assert.Equal((true, false, true), (preload.IsLoading, preload.IsLoaded, first.IsCompletedSuccessfully));
        Assert.Equal(0.5f, preload.CurLoadedRate.CurrentValue, 0.02f);
        slow.SetResult(new Template("window", static () => new SceneObject()));
        Step(0.1, 0.1, 0.1);
        Assert.True(second.IsCompletedSuccessfully);
        Assert.Equal((false, true, 1), (preload.IsLoading, preload.IsLoaded, preload.CurLoadedRate.CurrentValue));
        preload.Dispose();
        Assert.Equal((false, 0), (preload.IsLoaded, preload.CurLoadedRate.CurrentValue));
    }

    private static SpriteAtlas Atlas(params string[] names) => new(names[0], name => names.Contains(name) ? (Sprite)Icons.Gold : null);
}
