namespace Vorn.Tiel.Online;

using System;
using System.IO;
using Vorn.CommonData.Enum;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Texts;

/// <summary>
/// The whole way into a battle on a server and out of it, without the game's own windows: "server" logs in, fetches the tables and finds
/// an opponent, the battle plays by itself, and its result is shown.
/// </summary>
public static class OnlineScenes
{
    internal const string Entry = "server";
    internal const string Battle = "server/battle";
    internal const string Result = "server/result";

    public static void Define(Stage stage)
    {
        stage.Scenes.Define(Entry, static scene => Show(scene, "Online_Entry"));
        stage.Scenes.Define(Result, static scene => Show(scene, "Online_Result"));
        stage.Scenes.Define(
            Battle,
            static scene =>
            {
                InGameScene.Build(scene, GameMode.pvp_random, isOnline: true);
                scene.Add(new SceneObject("way out")).AddComponent<OnlineBattle>();
            }
        );
    }

    private static void Show(Scene scene, string layout)
    {
        var layouts = new Layouts(Path.Join(AppContext.BaseDirectory, "content", "layouts")) { TextBinder = TextSetter.Bind };
        layouts.DefineComponents(typeof(OnlineScenes).Assembly);
        var root = SceneObject.OnCanvas("canvas");
        root.AddComponent<Canvas>();
        root.AddComponent(new Drawn(static (pen, r) => pen.Field(Theme.Battle, r)));
        root.AddComponent(new BootStrap(root.AddComponent<OnlineContextInitiator>()));
        layouts.Find(layout)!.Instantiate(root.Transform);
        scene.Add(root);
    }
}
