namespace Vorn.Tiel.Server;

using System;
using System.IO;
using System.Linq;
using System.Threading;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;

/// <content>How requests are answered: each once, and in a way that survives a lost answer.</content>
public sealed partial class GameServer
{
    internal WebServer.Reply? Answer(WebServer.Request request)
    {
        try
        {
            return AnswerAnybody(request);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            CommonLogger.Log(LogLevel.Error, $"Nothing came of {request.Path}, for it can't be written down: {e.Message}");
            return new(Finish(new ApiAnswer(ApiCode.NotSaved)));
        }
        catch (Exception e)
        {
            // To ask again would bring the same.
            CommonLogger.Log(LogLevel.Error, $"The server failed at {request.Path}: {e}");
            return new(Finish(new ApiAnswer(ApiCode.Failed)));
        }
    }

    private WebServer.Reply? AnswerAnybody(WebServer.Request request)
    {
        var caller = Acquaintances.Find(request.SessionToken);
        if (caller is { } known && !TakeIn(request, known))
            return RefusePest();
        if (request.Path.StartsWith("cheat/", StringComparison.Ordinal) && !options.AllowsCheats)
            return new(Finish(new ApiAnswer(ApiCode.NotPossible)));
        if (request.Path == "cheat/destroy/response")
            return WebServer.Reply.Lost;
        if (!VisitorApi.Answers(request.Path))
            return Do(() => AnswerPlayer(request, caller));

        var answer = new VisitorApi(this, accounts, Content, request.TimeZoneOffset).Answer(request.Path, request.Body)!;
        return new(Finish(answer), answer.Prepared, answer.Delay, IsForPlayer: caller is not null);
    }

    /// <summary>Gives the line to its player.</summary>
    /// <returns>Not if they have asked too often.</returns>
    private bool TakeIn(WebServer.Request request, Caller caller)
    {
        if (!Manners.MayAsk(caller.IdUser))
            return false;

        request.Place?.GiveTo(caller);
        return true;
    }

    private WebServer.Reply RefusePest() => new(Finish(new ApiAnswer(ApiCode.TooManyTries)), Delay: Limits.Rest, IsForPlayer: true);

    private WebServer.Reply? AnswerPlayer(WebServer.Request request, Caller? caller)
    {
        uncounted.RemoveAll(Count); // they may ask what it has brought
        if (FindSession(request.SessionToken) is not { } player)
            return new(Finish(new ApiAnswer(ApiCode.NoSession)));
        if (caller is not { HasPlayed: true } && Acquaintances.Meet(player, request.SessionToken) is var met)
            if (caller is null && !TakeIn(request, met))
                return RefusePest();

        // The same request after the same answer: the client never saw what came of it.
        var key = Player.Hash($"{request.Path}\n{request.Body?.ToJson()}");
        if (player.LastCall is { } last && last.SerialNumber == request.SerialNumber && last.Request == key)
            return new(SendAgain(last.Answer), IsForPlayer: true);

        var isAboutSession = request.Path.StartsWith("session/", StringComparison.Ordinal);
        var api = new PlayerApi(this, player, request.SessionToken, !isAboutSession, request.TimeZoneOffset);
        if (api.Answer(request.Path, request.Body) is not { } answer)
            return null;

        if (answer.Code != 0)
        {
            // The client doesn't look at records then, so none may have changed.
            Restore();
            return new(Finish(answer), IsForPlayer: true);
        }

        // What others do to the player from now on doesn't belong into it.
        player.Answer = null;
        var text = Finish(answer);
        if (!isAboutSession) // to ask that again does no harm, and its token is for nobody else to read
            player.LastCall = new Player.Call(request.SerialNumber, key, text);
        TellOthers(player.Id);
        Residents?.Notice(player, request.Path, request.Body);
        return new(text, IsForPlayer: true);
    }

    /// <summary>Does what somebody who lives here asks for, by the same rules as for everybody. What is refused changes nothing.</summary>
    internal void Act(int idResident, string path, JsonData body) =>
        Do(() =>
        {
            var resident = GetPlayer(idResident);
            var answer = new PlayerApi(this, resident, "").Answer(path, body);
            resident.Answer = null;
            if (answer is { Code: 0 })
                TellOthers(idResident);
            else
                Restore();
        });

    /// <summary>Whoever is in the chat needn't ask first to hear what others did to them.</summary>
    private void TellOthers(int except)
    {
        foreach (var id in Chat.GetPlayers().Where(id => id != except))
            if (Players.Find(id) is { HasNews: true } other)
            {
                var news = PlayerApi.TakeNews(this, other);
                Afterwards(() => Chat.TellPlayer(id, news));
            }
    }

    /// <summary>The client sets its clock by every answer.</summary>
    private string SendAgain(string answer)
    {
        var json = VornJsonMapper.ToObject(answer)!;
        json["extra_data"]!["server_time_u"] = GetTime();
        return json.ToJson();
    }

    private string Finish(ApiAnswer answer) => answer.ToJson(Interlocked.Increment(ref serialNumber), GetTime());
}
