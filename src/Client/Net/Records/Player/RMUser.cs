namespace Vorn.Tiel.ApiServerResponseMap;

using System;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Tiel.Platform;

public sealed partial class RMUser
{
    public int UserId => userIdObservable.Value;

    private partial void ReadClanName(JsonData json)
    {
        if (ClanId.Value < 1)
            clanName.Value = "";
        else
            json.TryGetString("clan_name", clanName);
    }

    private partial void ReadClanMark(JsonData json)
    {
        if (ClanId.Value < 1)
            clanMark.Value = 0;
        else
            json.TryGetInt("clan_mark", clanMark);
    }

    /// <summary>Whoever follows the emoticons hears only of those that change.</summary>
    private partial void ReadEmoticons(JsonData json)
    {
        var text = "";
        try
        {
            json.TryGetString("emote", ref text);
            var ids = IdText.ReadStrictly(text);
            while (ids.Count > 0 && emoticons.Count > ids.Count)
                emoticons.RemoveAt(emoticons.Count - 1);

            for (var i = 0; i < ids.Count; i++)
            {
                if (i < emoticons.Count)
                    emoticons[i] = ids[i];
                else
                    emoticons.Add(ids[i]);
            }
        }
        catch (Exception e)
        {
            Log.Error($"-76354|{e} - {text}");
            emoticons.Clear();
        }
    }
}
