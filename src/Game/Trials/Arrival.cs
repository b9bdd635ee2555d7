namespace Vorn.Tiel;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Taps on "Play" as soon as a finger can reach it, and tells how long players wait for what comes then.</summary>
internal sealed class Arrival(Stage stage, GameLoop loop)
{
    private readonly Hand hand = new(stage);

    /// <param name="firstPicture">When it was shown, in milliseconds since the program's start.</param>
    public void Measure(double firstPicture)
    {
        RunUntil(() =>
            hand.TryTap(static part => part.Object.Name == "portalGuestLoginButton")
            || stage.Contexts.Get(BootStrap.DefaultContext).CreateNow<IPortalService>().LastLoginType != EPortalLoginType.None
        );
        var play = Program.SinceStart();
        var work = ThreadTime.Now;
        var goal = "";
        RunUntil(() => IsOpen(goal = SceneProcessor.OutGameScene) || IsOpen(goal = SceneProcessor.InGameScene));
        Console.WriteLine(
            $"login page {play - firstPicture:F0} ms after the first picture, {goal} {Program.SinceStart() - play:F0} ms after \"Play\", "
                + $"{(ThreadTime.Now - work).TotalMilliseconds:F0} of them work"
        );
    }

    /// <summary>Whether a scene is there and nothing covers it any more.</summary>
    private bool IsOpen(string scene) => stage.Scenes.Active.Name == scene && stage.Scenes.Find(SceneProcessor.LoadingScene) is null;

    private void RunUntil(Func<bool> isSo)
    {
        while (!isSo() && !loop.IsOver)
        {
            hand.Move();
            loop.RunFrame();
        }
    }
}
