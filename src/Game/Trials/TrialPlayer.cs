namespace Vorn.Tiel;

using System.Numerics;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Control;

/// <summary>Plays a battle with one finger, as a beginner does: merges what can be merged, summons, and tries the other buttons in between.</summary>
internal sealed class TrialPlayer(Hand hand, Context battle)
{
    private const int FramesBetweenDeeds = 20;

    /// <summary>At a unit's belly.</summary>
    private static readonly Vector3 Aim = new(0, 0.25f, 0);

    private readonly HRMain main = battle.Resolve<HRMain>()!;
    private readonly BattleCamera camera = battle.Resolve<BattleCamera>()!;
    private readonly CameraScaler scaler = (CameraScaler)battle.Resolve<IFloatingUIVariant>()!;
    private int frames;
    private int deeds;

    public void Play()
    {
        if (hand.IsBusy || ++frames < FramesBetweenDeeds)
            return;

        frames = 0;
        deeds++;
        if (hand.TryTap(static part => part.Object.Name == "icons")) // emoticons that are offered lie over the rest
            return;

        if (deeds % 12 == 0)
            hand.TryTap(static part => IsButtonOf("allyTowerSlotCard", part));
        else if (deeds % 12 == 7)
            hand.TryTap(static part => part.Object.Name == "showButton");
        else if (deeds % 5 == 0)
            hand.TryTap(part => IsButtonOf("allyUnitSlotCards", part) && part.Area.CanvasRect.Left / 200 >= deeds / 5 % 5);
        else if (!TryMerge())
            hand.TryTap(static part => part.Object.Name == "summonButton");
    }

    /// <summary>The slot itself has no picture that a finger could reach.</summary>
    private static bool IsButtonOf(string slot, Graphic part) => part.Object.Name == "button" && part.Transform.Parent?.Object.Name == slot;

    private bool TryMerge()
    {
        var board = main.GetBoard(FactionType.Ally);
        for (var i = 0; i < BoardData.CellCount; i++)
        for (var k = i + 1; k < BoardData.CellCount; k++)
            if (
                board.FindCell(i) is { } from
                && board.FindCell(k) is { } to
                && from.CanAction()
                && to.CanAction()
                && (from.CardId, from.Star) == (to.CardId, to.Star)
                && from.Star < UnitData.MaxStar
            )
            {
                var (one, other) = (PlaceOf(from), PlaceOf(to));
                hand.Drag(deeds % 2 == 0 ? one : other, deeds % 2 == 0 ? other : one); // both ways do the same
                return true;
            }

        return false;
    }

    /// <summary>Where a finger reaches the unit in a cell.</summary>
    public Vector2 PlaceOf(CellEntity cell) => scaler.ConvertToFullScreenPosition(camera.ToScreen(cell.Position + Aim));
}
