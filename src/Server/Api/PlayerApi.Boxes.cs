namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Api;
using Vorn.Tiel.Rules;

/// <content>Victory boxes: four places, of which one unlocks at a time and another may wait for its turn.</content>
internal sealed partial class PlayerApi
{
    /// <summary>As boxes number their types.</summary>
    private const int SupportBox = 20;

    protected override ApiAnswer VBoxInfo()
    {
        FinishUnlocking();
        player.VBox.Tell();
        return answer;
    }

    /// <summary>Only those with the season's pass line up a box behind the one that unlocks.</summary>
    protected override ApiAnswer VBoxUnlock(int slot)
    {
        FinishUnlocking();
        if (!HasBox(slot) || player.VBox.Boxes[slot].Unlocked || player.VBox.UnlockSlot == slot)
            return Refuse(ApiCode.NotPossible);

        if (player.VBox.UnlockSlot == 0)
            BeginUnlocking(slot, Now);
        else if (player.PassSeason > 0)
            player.VBox.UnlockSlotNext = slot;
        else
            return Refuse(ApiCode.NotPossible);
        return answer;
    }

    protected override ApiAnswer VBoxOpen(int slot, bool useGem, string? adUnit)
    {
        FinishUnlocking();
        if (!HasBox(slot))
            return Refuse(ApiCode.NotPossible);

        var isUnlocking = player.VBox.UnlockSlot == slot;
        if (!player.VBox.Boxes[slot].Unlocked)
        {
            var left = isUnlocking ? player.VBox.UnlockTimeU - Now : GetUnlockSeconds(slot, Now);
            if (!useGem && !(IsWatched(adUnit) && left <= BoxPrices.MostSecondsForAdvert))
                return Refuse(ApiCode.NotPossible);
            if (useGem && !Pay(Item.Gem, BoxPrices.GetGems(left, Common.GetInt("gem_cost_1h"))))
                return Refuse(ApiCode.NotEnough);
        }

        var box = player.VBox.Boxes[slot];
        var idBox = box.Id;
        player.Quest.PointBox.Point += Tables.reward.GetValue(box.ArenaRewardId, false)?.quest_pt ?? 0;
        (box.Id, box.ArenaRewardId, box.Unlocked) = (0, 0, false);
        if (player.VBox.UnlockSlotNext == slot)
            player.VBox.UnlockSlotNext = 0;
        if (isUnlocking)
            BeginNext(Now);

        if (!string.IsNullOrEmpty(adUnit))
            Progress.Add("ad_open_vbox", 1);
        return Receive(Belongings.OpenBox(idBox));
    }

    /// <summary>Comforts whoever has lost a battle, once a day.</summary>
    protected override ApiAnswer SupportBoxOpen()
    {
        if (player.Notes.SupportBox.Taken || player.Notes.SupportBox.BattleId == 0)
            return Refuse(ApiCode.NotPossible);

        player.Notes.SupportBox.Taken = true;
        return Receive(Belongings.OpenBox(Tables.box.First(row => row.box_type == SupportBox && row.arena == Belongings.Arena).id_box));
    }

    /// <returns>Whether the battle has brought a support box. One that nobody took comes again with the next defeat.</returns>
    private bool OfferSupportBox(int idBattle)
    {
        var battle = player.Battles[idBattle];
        if (player.Notes.SupportBox.BattleId == idBattle)
            return true;
        if (
            player.Notes.SupportBox is { Taken: true } box && box.Day == Calendar.LocalDay
            || battle.GameMode != $"{GameMode.pvp_random}"
            || battle.WinnerId == player.Id
        )
            return false;

        (player.Notes.SupportBox.Day, player.Notes.SupportBox.BattleId) = (Calendar.LocalDay, idBattle);
        player.Notes.SupportBox.Taken = false;
        return true;
    }

    private bool HasBox(int slot) => slot is >= 1 and <= BattleResults.BoxPlaces && player.VBox.Boxes[slot].Id > 0;

    /// <summary>Whoever was away finds all boxes unlocked whose time has come.</summary>
    private void FinishUnlocking()
    {
        while (player.VBox.UnlockSlot is var slot and > 0 && player.VBox.UnlockTimeU is var time && time <= Now)
        {
            player.VBox.Boxes[slot].Unlocked = true;
            BeginNext(time);
        }
    }

    private void BeginNext(int time)
    {
        var next = player.VBox.UnlockSlotNext;
        player.VBox.UnlockSlotNext = 0;
        BeginUnlocking(next, time);
    }

    private void BeginUnlocking(int slot, int time)
    {
        player.VBox.UnlockSlot = slot;
        player.VBox.UnlockTimeU = slot == 0 ? 0 : time + GetUnlockSeconds(slot, time);
    }

    /// <param name="begin">When it begins. Who was away may hear of it later.</param>
    private int GetUnlockSeconds(int slot, int begin) =>
        Tables.reward.GetUnlockSeconds(player.VBox.Boxes[slot].ArenaRewardId, player.LastTimestamp.BuffUnlockBoxTimeU > begin);
}
