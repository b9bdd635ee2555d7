namespace Vorn.Tiel.HostRender.View;

using global::System.Collections.Generic;
using global::System.Threading.Tasks;
using Vorn.Tiel.Platform.Look;

/// <summary>Has the pictures of those who will fight made while the battle loads, so that no frame has to.</summary>
public static class FigurePreparation
{
    private static readonly string[] Clips = ["Idle", "Attack_01", "Spawn"];

    /// <summary>Those of units, as they do most of the time.</summary>
    public static Task Prepare(IEnumerable<int> cardIds)
    {
        List<FigureClip> clips = [];
        foreach (var id in cardIds)
        foreach (var clip in Clips)
            for (var yaw = -BattleFigure.MostYaw; yaw <= BattleFigure.MostYaw; yaw += BattleFigure.YawStep)
                clips.Add(new FigureClip(id, UnitFigure.UsualSize * BattlePen.Metre / 2, clip, yaw));
        return Figures.Prepare(clips);
    }
}
