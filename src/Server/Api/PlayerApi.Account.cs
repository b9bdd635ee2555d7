namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;

/// <content>What players decide about themselves: their name and look, their decks.</content>
internal sealed partial class PlayerApi
{
    private const int MaxNickLength = 10;
    private const int MaxEmoticons = 8;
    private const int MaxCacheLength = 64 * 1024;
    private const int LastLesson = 7040;

    /// <summary>The first name is free.</summary>
    protected override ApiAnswer UserUpdateNick(string? nick)
    {
        nick = nick?.Trim();
        if (nick is not { Length: > 0 and <= MaxNickLength } || nick.Any(char.IsControl))
            return Refuse(ApiCode.NotPossible);
        if (Records["user.nick_cnt"] > 0 && HasLearnt && !Pay(Item.Gem, Common.GetInt("reset_nick_cost_gem")))
            return Refuse(ApiCode.NotEnough);

        Records["user.nick_cnt"]++;
        Records.Set("user.nick", nick);
        return answer;
    }

    /// <summary>The first lessons ask for a name again if they were broken off after it.</summary>
    private bool HasLearnt =>
        Records.Find("list_content", row => row["content_key"]!.GetString() == $"{EContentKey.tutorial_main}")?.GetInt("step")
        >= LastLesson;

    protected override ApiAnswer SetBattleSkin(int idBattleSkin)
    {
        if (idBattleSkin != 0 && Records.Find("list_battle_skin", row => row.GetInt("id_battle_skin") == idBattleSkin) is null)
            return Refuse(ApiCode.NotPossible);

        Records["user.id_battle_skin"] = idBattleSkin;
        return answer;
    }

    protected override ApiAnswer CardProfile(int idCard)
    {
        if (!HasCard(idCard))
            return Refuse(ApiCode.NotPossible);

        Records["user.id_card"] = idCard;
        return answer;
    }

    protected override ApiAnswer SyncEmoticon(string? emoteSync)
    {
        var ids = (emoteSync ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries);
        var owned = Records.GetList("list_emote").Select(row => row.GetInt("id_emote").ToString(CultureInfo.InvariantCulture));
        if (ids.Length > MaxEmoticons || ids.Distinct().Count() < ids.Length || ids.Except(owned).Any())
            return Refuse(ApiCode.NotPossible);

        Records.Set("user.emote", string.Join(';', ids));
        return answer;
    }

    protected override ApiAnswer PresetSync(PresetSync? presetSync)
    {
        if (presetSync is null || !new DeckRules(player, Tables, presetSync.id_preset).IsOwn)
            return Refuse(ApiCode.NotPossible);

        foreach (var (id, changes) in presetSync.preset)
        {
            if (!int.TryParse(id.Split('|')[^1], out var idPreset) || !new DeckRules(player, Tables, idPreset).Allow(changes))
                return Refuse(ApiCode.NotPossible);

            foreach (var (name, value) in changes)
                Records[$"preset.p|{idPreset}.{name}"] = value;
        }

        Records["user.id_preset"] = presetSync.id_preset;
        return answer;
    }

    protected override ApiAnswer ServerCacheSet(Dictionary<string, string> listClientCache)
    {
        if (listClientCache.Values.Sum(text => text?.Length ?? 0) > MaxCacheLength)
            return Refuse(ApiCode.NotPossible);

        foreach (var (key, text) in listClientCache)
            Records.Put("list_client_cache", new JsonData { ["k"] = key, ["v"] = text });
        return answer;
    }
}
