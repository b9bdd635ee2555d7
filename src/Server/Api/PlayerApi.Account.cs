namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <content>What players decide about themselves: their name and look, their decks.</content>
internal sealed partial class PlayerApi
{
    private const int LastLesson = 7040;

    /// <summary>The first name is free.</summary>
    protected override ApiAnswer UserUpdateNick(string? nick)
    {
        nick = nick?.Trim();
        if (!NickNameRules.IsValid(nick))
            return Refuse(ApiCode.NotPossible);
        if (player.User.NickCount > 0 && HasLearnt && !Pay(Item.Gem, Common.GetInt("reset_nick_cost_gem")))
            return Refuse(ApiCode.NotEnough);

        player.User.NickCount++;
        player.User.Nick = nick;
        new Friends(server, player).Tell();
        if (Clan is not { } clan)
            return answer;

        TellMembers(clan);
        return TellClan();
    }

    /// <summary>The first lessons ask for a name again if they were broken off after it.</summary>
    private bool HasLearnt => player.FindLesson(EContentKey.tutorial_main)?.Step >= LastLesson;

    protected override ApiAnswer SetBattleSkin(int idBattleSkin)
    {
        if (idBattleSkin != 0 && player.BattleSkins.All(skin => skin.BattleSkinId != idBattleSkin))
            return Refuse(ApiCode.NotPossible);

        player.User.BattleSkinId = idBattleSkin;
        return answer;
    }

    protected override ApiAnswer CardProfile(int idCard)
    {
        if (!HasCard(idCard))
            return Refuse(ApiCode.NotPossible);

        player.User.FavoriteCardId = idCard;
        new Friends(server, player).Tell();
        return answer;
    }

    protected override ApiAnswer SyncEmoticon(string? emoteSync)
    {
        var ids = (emoteSync ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries);
        var owned = player.Emoticons.Select(emoticon => emoticon.EmoticonId.ToString(CultureInfo.InvariantCulture));
        if (ids.Length > EmoticonRules.MostEquipped || ids.Distinct().Count() < ids.Length || ids.Except(owned).Any())
            return Refuse(ApiCode.NotPossible);

        player.User.Emoticons = [.. ids.Select(id => int.Parse(id, CultureInfo.InvariantCulture))];
        return answer;
    }

    protected override ApiAnswer PresetSync(PresetSync? presetSync)
    {
        if (presetSync is null || !new DeckRules(player, Tables, presetSync.id_preset).IsOwn)
            return Refuse(ApiCode.NotPossible);

        foreach (var (id, changes) in presetSync.preset)
        {
            if (!int.TryParse(id.Split('|')[^1], out var idPreset) || !new DeckRules(player, Tables, idPreset).Change(changes))
                return Refuse(ApiCode.NotPossible);
        }

        player.User.PresetId = presetSync.id_preset;
        return answer;
    }

    protected override ApiAnswer ServerCacheSet(Dictionary<string, string> listClientCache)
    {
        var others = player.ClientCache.Where(entry => !listClientCache.ContainsKey(entry.Key));
        var letters =
            others.Sum(entry => entry.Key.Length + (entry.Data?.ToJson().Length ?? 0))
            + listClientCache.Sum(pair => pair.Key.Length + (pair.Value?.Length ?? 0));
        if (letters > Limits.ClientCacheLetters)
            return Refuse(ApiCode.NotPossible);

        foreach (var (key, text) in listClientCache)
            player.ClientCache.Put(new ClientCacheRecord { Key = key, Data = text });
        return answer;
    }
}
