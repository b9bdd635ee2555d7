namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;
using Vorn.Tiel.Rules;

/// <content>Victory boxes: four places, of which one unlocks at a time and another may wait for its turn.</content>
internal sealed partial class PlayerApi
{
    private const int BoxPlaces = 4;

    /// <summary>As boxes number their types.</summary>
    private const int SupportBox = 20;

    protected override ApiAnswer VBoxInfo()
    {
        FinishUnlocking();
        Records.Tell("vbox");
        return answer;
    }

    /// <summary>Only those with the season's pass line up a box behind the one that unlocks.</summary>
    protected override ApiAnswer VBoxUnlock(int slot)
    {
        FinishUnlocking();
        if (!HasBox(slot) || Records[$"vbox.unlock_{slot}"] > 0 || Records["vbox.unlock_slot"] == slot)
            return Refuse(ApiCode.NotPossible);

        if (Records["vbox.unlock_slot"] == 0)
            BeginUnlocking(slot, Now);
        else if (player.PassSeason > 0)
            Records["vbox.unlock_slot_next"] = slot;
        else
            return Refuse(ApiCode.NotPossible);
        return answer;
    }

    protected override ApiAnswer VBoxOpen(int slot, bool useGem, string? adUnit)
    {
        FinishUnlocking();
        if (!HasBox(slot))
            return Refuse(ApiCode.NotPossible);

        var isUnlocking = Records["vbox.unlock_slot"] == slot;
        if (Records[$"vbox.unlock_{slot}"] == 0)
        {
            var left = isUnlocking ? Records["vbox.unlock_time_u"] - Now : GetUnlockSeconds(slot, Now);
            if (!useGem && !(IsWatched(adUnit) && left <= BoxPrices.MostSecondsForAdvert))
                return Refuse(ApiCode.NotPossible);
            if (useGem && !Pay(Item.Gem, BoxPrices.GetGems(left, Common.GetInt("gem_cost_1h"))))
                return Refuse(ApiCode.NotEnough);
        }

        var idBox = Records[$"vbox.id_item_{slot}"];
        Records["quest.pt"] += Tables.reward.GetValue(Records[$"vbox.id_reward_{slot}"], false)?.quest_pt ?? 0;
        (Records[$"vbox.id_item_{slot}"], Records[$"vbox.id_reward_{slot}"], Records[$"vbox.unlock_{slot}"]) = (0, 0, 0);
        if (Records["vbox.unlock_slot_next"] == slot)
            Records["vbox.unlock_slot_next"] = 0;
        if (isUnlocking)
            BeginNext(Now);

        if (!string.IsNullOrEmpty(adUnit))
            Progress.Add("ad_open_vbox", 1);
        return Receive(Belongings.OpenBox(idBox));
    }

    /// <summary>Comforts whoever has lost a battle, once a day.</summary>
    protected override ApiAnswer SupportBoxOpen()
    {
        if (player.Notes["support_box.is_taken"] > 0 || player.Notes["support_box.id_battle"] == 0)
            return Refuse(ApiCode.NotPossible);

        player.Notes["support_box.is_taken"] = 1;
        return Receive(Belongings.OpenBox(Tables.box.First(row => row.box_type == SupportBox && row.arena == Belongings.Arena).id_box));
    }

    /// <returns>Whether the battle has brought a support box.</returns>
    private bool OfferSupportBox(int idBattle)
    {
        var battle = $"battle.p|{idBattle}";
        if (player.Notes["support_box.id_battle"] == idBattle)
            return true;
        if (
            player.Notes["support_box.day"] == Calendar.LocalDay
            || Records.GetText($"{battle}.game_mode") != $"{GameMode.pvp_random}"
            || Records[$"{battle}.id_winner"] == player.Id
        )
            return false;

        player.Notes.Set("support_box", new JsonData { ["day"] = Calendar.LocalDay, ["id_battle"] = idBattle });
        return true;
    }

    private bool HasBox(int slot) => slot is >= 1 and <= BoxPlaces && Records[$"vbox.id_item_{slot}"] > 0;

    /// <summary>Whoever was away finds all boxes unlocked whose time has come.</summary>
    private void FinishUnlocking()
    {
        while (Records["vbox.unlock_slot"] is var slot and > 0 && Records["vbox.unlock_time_u"] is var time && time <= Now)
        {
            Records[$"vbox.unlock_{slot}"] = 1;
            BeginNext(time);
        }
    }

    private void BeginNext(int time)
    {
        var next = Records["vbox.unlock_slot_next"];
        Records["vbox.unlock_slot_next"] = 0;
        BeginUnlocking(next, time);
    }

    private void BeginUnlocking(int slot, int time)
    {
        Records["vbox.unlock_slot"] = slot;
        Records["vbox.unlock_time_u"] = slot == 0 ? 0 : time + GetUnlockSeconds(slot, time);
    }

    /// <param name="begin">When it begins. Who was away may hear of it later.</param>
    private int GetUnlockSeconds(int slot, int begin) =>
        Tables.reward.GetUnlockSeconds(Records[$"vbox.id_reward_{slot}"], Records["last_timestamp.box_unlock_buff"] > begin);
}
