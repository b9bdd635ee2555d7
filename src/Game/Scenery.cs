namespace Vorn.Tiel;

using System;
using Vorn.Tiel.CrashReports;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Replay;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Samples;

/// <summary>All scenes that can be opened by name.</summary>
internal static class Scenery
{
    public const string First = SceneProcessor.LoginScene;

    public static void Define(Stage stage, Surroundings surroundings)
    {
        if (Environment.GetEnvironmentVariable("LANGUAGE") == "long")
            LanguageConfig.Reword = Gallery.Lengthen;

        // Scenes that are opened alone speak the device's language.
        var language = new LanguageConfig();
        language.SetLanguage(ELanguageCode.Undefined);
        LanguageConfig.InstanceAccess = language;

        GameScenes.Define(stage, surroundings);
        Gallery.Define(stage.Scenes, TextSetter.Bind);
        SampleScenes.Define(stage);
        SampleScenes.DefineInGame(stage);
        ReplayScenes.Define(stage);
        stage.Scenes.Define("crash_reports", CrashReportTest.Build);
        InGameScene.Define(stage);
    }
}
