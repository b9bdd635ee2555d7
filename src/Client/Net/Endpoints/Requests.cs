namespace Vorn.Tiel.ApiServerResponseMap;

using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Http;

/// <summary>Sends all records of the player; those whose hash the client still holds may be left out.</summary>
/// <remarks>Extra data in the answer: battle_info when a battle waits for the player, the short-term race, prev_clan_racetrack_reward.</remarks>
public sealed class RequestUserGetInfo(IEnumerable<ResponseHashSchema> responseHashes) : GameRequest
{
    public List<ResponseHashSchema> list_response_hash = [.. responseHashes];

    public override string ServerApi => "user/getInfo";
}

public sealed partial class RequestUserGetOnlineStatus
{
    public RequestUserGetOnlineStatus(int userId)
        : this([userId]) { }
}

public sealed partial class RequestPresetSync
{
    public RequestPresetSync(int selectPresetId, Dictionary<string, PresetSync.Preset> presets) =>
        preset_sync = new PresetSync { id_preset = selectPresetId, preset = presets };
}

public sealed partial class RequestSyncEmoticon
{
    public RequestSyncEmoticon(IEnumerable<int> emoticonIds) => emote_sync = string.Join(';', emoticonIds.Where(id => id > 0));
}

public sealed partial class RequestClanWriteBoardEmote
{
    public RequestClanWriteBoardEmote(int emoticonId) => msg = emoticonId.ToString(CultureInfo.InvariantCulture);
}

public sealed partial class RequestFriendInvite
{
    public RequestFriendInvite(string tag) => target_tag = tag;

    public RequestFriendInvite(int userId) => target_id_user = userId;
}

/// <summary>Deletes one mail.</summary>
public sealed class RequestMailBoxDelete(int idMail) : GameRequest
{
    public int id_mail = idMail;

    public override string ServerApi => "mailbox/delete";
}

/// <summary>Deletes several mails.</summary>
public sealed class RequestMailBoxDeleteList(IEnumerable<int> idMails) : GameRequest
{
    public List<int> list_id_mail = [.. idMails];

    public override string ServerApi => "mailbox/delete";
}

/// <summary>Makes an opponent of the player's strength. Nothing of it goes into the player's own records.</summary>
/// <remarks>Extra data in the answer: bot.</remarks>
public sealed class RequestBot(GameMode gameMode, int crown) : HttpRequestForJsonData
{
    public string game_mode = gameMode.ToString();
    public int crown = crown;

    public override string ServerAddress => ApiServerAddress.GameServerAPI;

    public override string ServerApi => "battle/bot";

    public override IReadOnlyDictionary<string, string> Header => StaticHttpHeaders.SessionHeaders;
}

/// <content>The lobby is looked for while the player does other things.</content>
public sealed partial class RequestLobbyServerAddr
{
    public RequestLobbyServerAddr() => this.InBackground();
}

/// <content>So is the chat.</content>
public sealed partial class RequestChatInfoAddr
{
    public RequestChatInfoAddr() => this.InBackground();
}
