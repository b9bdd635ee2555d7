namespace Vorn.Tiel.Model;

using System;
using System.Globalization;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <content>What the server says.</content>
public sealed partial class ChatSocketModel
{
    private void Receive(string channel, string text)
    {
        try
        {
            if (VornJsonMapper.ToObject(text) is { IsObject: true } message && message.GetValue("data") is { IsObject: true } data)
                Receive(channel, Read(message, "type"), data);
        }
        catch (Exception e)
        {
            if (channel == "s_sync_event")
                Log.Error($"-76121|소캣으로 동기화되는 싱크데이터 파싱 에러. {text} {e}");
            else
                Log.Exception(e);
        }
    }

    private void Receive(string channel, string type, JsonData data)
    {
        switch (channel, type)
        {
            case ("s_net_event", "login_success"):
                connected.Value = true;
                break;
            case ("s_net_event", "login_fail"):
                Log.Warning($"-76119|ChatSocketModel - login failed - {Read(data, "reason")}");
                break;
            case ("s_chat_event", "room_join"):
                Join(ReadUser(data));
                break;
            case ("s_chat_event", "room_leave"):
                onRoomLeave.OnNext(ReadUser(data));
                connectedToClanRoom.Value = 0;
                break;
            case ("s_chat_event", "disconnect"):
                onRoomDisconnect.OnNext(ReadUser(data));
                break;
            case ("s_chat_event", "online_user_list"):
                onUpdateRoomOnlineList.OnNext(new ChatRoomUsers(Read(data, "room"), ReadIds(Read(data, "user_list"))));
                break;
            case ("s_chat_event", "error"):
                Log.Error($"-76120|ChatSocketModel - error - {data.GetValue("code")?.ToJson()} - {Read(data, "message")}");
                break;
            case ("s_sync_event", "response_data"):
                responseMap.UpdateFromJson(data);
                break;
            case ("s_logic_event", "notice_event") when Read(data, "request") is { Length: > 0 } name:
                chatLogicEventModel.OnEvent(name, data);
                break;
            case ("s_notice_event", "op_msg") when Read(data, "market") is "" or "all" || Read(data, "market") == Market.Name:
                if (GetMessage(data.GetValue("msg")) is { Length: > 0 } notice)
                    onNotice.OnNext(notice);
                break;
        }
    }

    private void Join(ChatRoomUser who)
    {
        onRoomJoin.OnNext(who);
        if (who.UserId != user.UserId || !ChatRoomUtility.IsClanTypeRoom(who.Room))
            return;

        connectedToClanRoom.Value = ChatRoomUtility.ClanIdFromClanRoomName(who.Room);
        line?.Send("c_chat_event", "user_list", new JsonData { ["room"] = who.Room });
    }

    /// <summary>In the player's language, if the notice knows it. An empty text there means: nothing for them.</summary>
    private static string GetMessage(JsonData? message) =>
        message is not { IsObject: true }
            ? ""
            : Read(
                message,
                LanguageConfig.InstanceAccess?.CurrentLanguageCode switch
                {
                    ELanguageCode.ko => "ko",
                    ELanguageCode.en => "en",
                    ELanguageCode.zh_CN => "zh_cn",
                    ELanguageCode.zh_TW => "zh_tw",
                    ELanguageCode.ja => "ja",
                    _ => "default_msg",
                }
            );

    private static ChatRoomUser ReadUser(JsonData data)
    {
        var userId = 0;
        data.TryGetInt("id_user", ref userId);
        return new ChatRoomUser(userId, Read(data, "nick"), Read(data, "room"));
    }

    private static int[] ReadIds(string text) =>
        [
            .. text.Split(';')
                .Select(static id => int.TryParse(id, CultureInfo.InvariantCulture, out var value) ? value : 0)
                .Where(static id => id > 0),
        ];

    private static string Read(JsonData data, string key)
    {
        var text = "";
        data.TryGetString(key, ref text);
        return text ?? "";
    }
}
