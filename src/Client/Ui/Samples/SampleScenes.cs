namespace Vorn.Tiel.UI.Samples;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;

/// <summary>
/// Windows with goods that nobody sells and news that never happened: scenes "ui/NAME", to be judged by eye and played with;
/// "long/ui/NAME" is the same in a language with long words.
/// </summary>
public static class SampleScenes
{
    /// <summary>What a scene opens over the shop.</summary>
    private static readonly Dictionary<string, Func<SampleShopPresenter, Task>> Openings = new()
    {
        ["shop"] = static _ => Task.CompletedTask,
        ["reward"] = static shop => shop.Windows.Open<SampleRewardPresenter>(static w => w.Show(14014)),
        ["gift"] = static shop => shop.Windows.Open<SampleGiftPresenter>(static w => w.Show(1200, new Answer<bool>())),
        ["question"] = static shop => shop.Popup.ShowAsSid("app_termination_confirm", ESystemPopupType.YesNo),
        ["notice"] = static shop => shop.Popup.ShowAsSid("text_notice_error_reboot", ESystemPopupType.Yes),
        ["message"] = static shop => Do(() => shop.Message.ShowMessage("not_enough_gold_msg")),
        ["toast"] = static shop => Do(shop.ShowToast),
        ["tooltip"] = static shop => Do(shop.Explain),
        ["arrow"] = static shop => shop.ScreenLock.WaitForArrowClick(shop.FirstProduct, EArrowDirection.RightBottom).FirstAsync(),
    };

    public static void Define(Stage stage)
    {
        var layouts = InterfaceAssets.AddTo(stage);
        foreach (var (name, open) in Openings)
        {
            stage.Scenes.Define($"ui/{name}", scene => Build(scene, open, false));
            stage.Scenes.Define($"long/ui/{name}", scene => Build(scene, open, true));
        }

        void Build(Scene scene, Func<SampleShopPresenter, Task> open, bool isLong)
        {
            layouts.Reword = isLong ? Gallery.Lengthen : null;
            SampleScenes.Build(scene, open, isLong);
        }
    }

    private static void Build(Scene scene, Func<SampleShopPresenter, Task> open, bool isLong)
    {
        // another scene may have left other services
        Stage.Current.Contexts.Find(BootStrap.DefaultContext)?.Destroy();

        var page = SceneObject.OnCanvas("page");
        page.AddComponent<Canvas>();
        page.AddComponent(new BootStrap(page.AddComponent(new SampleContext(isLong)), page.AddComponent<SampleSceneContext>()));
        page.AddComponent(new Opening(open));
        scene.Add(page);
    }

    private static Task Do(Action action)
    {
        action();
        return Task.CompletedTask;
    }

    /// <summary>Shows the shop as soon as the scene is open, and then something over it.</summary>
    private sealed class Opening(Func<SampleShopPresenter, Task> open) : Component, IBackButtonAction
    {
        private IDisposable? wayBack;

        [Inject]
        private readonly RootCanvasPresenterFactory factory = null!;

        [Inject]
        private readonly IBackButtonProcessor backButtonProcessor = null!;

        void IBackButtonAction.Action() => Stage.Scenes.LoadAsync("gallery").FireAndForget();

        protected override void OnStart()
        {
            wayBack = backButtonProcessor.Register(this);
            Open().FireAndForget();
        }

        protected override void OnDestroy() => wayBack?.Dispose();

        private async Task Open()
        {
            if (await factory.Open<SampleShopPresenter>(static shop => shop.Show()) is { } shop)
                await open(shop);
        }
    }
}
