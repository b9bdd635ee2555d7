namespace Vorn.Tiel.HostRender.View;

using global::System.Collections.Generic;
using global::System.Threading.Tasks;
using Vorn.Tiel.Platform.Look;

/// <summary>Has the pictures of those who will fight made while the battle loads, so that no frame has to.</summary>
public static class FigurePreparation
{
    private static readonly string[] Clips = ["Idle", "Attack_01", "Spawn"];

    /// <summary>With it, the code that builds mobs is there when they come.</summary>
    private const int FirstMob = 1001;

    /// <summary>Those of units, as they do most of the time.</summary>
    public static Task Prepare(IEnumerable<int> cardIds)
    {
        if (!Figures.InBackground)
            return Task.CompletedTask; // each is made when it is shown, if it is

        List<FigureClip> clips = [];
        foreach (var id in cardIds)
        foreach (var clip in Clips)
            for (var yaw = -BattleFigure.MostYaw; yaw <= BattleFigure.MostYaw; yaw += BattleFigure.YawStep)
                clips.Add(new FigureClip(id, UnitFigure.UsualSize * BattlePen.Metre / 2, clip, yaw));
        clips.Add(new FigureClip(FirstMob, UnitFigure.UsualSize * BattlePen.Metre / 2, "Move"));
        return Figures.Prepare(clips);
    }
}
