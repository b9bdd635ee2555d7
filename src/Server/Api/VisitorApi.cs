namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.Api;

/// <summary>What anybody may ask who has no session yet.</summary>
internal sealed class VisitorApi(GameServer server, Accounts accounts, PublishedContent content, int? timeZoneOffset) : GameApi
{
    private static readonly HashSet<string> Paths =
    [
        "init",
        "platform/login",
        "platform/signup",
        "login",
        "consts/getHashList",
        "consts/getTable",
        "consts/getTableByClientMainHash",
        "cheat/exception",
    ];

    public static bool Answers(string path) => Paths.Contains(path);

    protected override ApiAnswer Init() =>
        new()
        {
            ExtraData =
            {
                ["url_base"] = new JsonData { ["api"] = server.Address, ["resource"] = server.Address },
                ["maintenance"] = new JsonData { ["enable"] = false },
                ["dotnet_region"] = new JsonData { "eu-central-1" },
            },
        };

    protected override ApiAnswer PlatformSignUp(string? account, string? password) =>
        server.Do(server.Manners.MayCome)
            ? ProveAccount(accounts.SignUp(account, password), account, ApiCode.AccountTaken)
            : new ApiAnswer(ApiCode.TooManyTries);

    protected override ApiAnswer PlatformLogin(string? account, string? password) =>
        accounts.GetDelay(account) is { } delay
            ? ProveAccount(accounts.LogIn(account, password), account, ApiCode.WrongAccount, delay)
            : new ApiAnswer(ApiCode.TooManyTries);

    /// <summary>An account that comes for the first time gets a player. Guests bring their own secret.</summary>
    protected override ApiAnswer Login(
        int idPlatform,
        string? idPlatformAccount,
        string? platformToken,
        int installed,
        string? adid,
        int loadingTime
    )
    {
        if (accounts.GetKey(idPlatform, idPlatformAccount) is not { } key)
            return new ApiAnswer(ApiCode.WrongAccount);

        return server.Do(() =>
        {
            var idUser = accounts.FindPlayer(key);
            var (isKnown, proofs, account) = (idUser > 0, platformToken ?? "", Player.Hash(key));
            var player = server.Players.Find(isKnown ? idUser : accounts.Recognise(proofs, server.Address));
            player ??= server.Players.All.FirstOrDefault(one => one.Notes.Account == account && !one.IsGone); // the account's file is lost
            var isNew = player is null or { IsGone: true };
            if (isNew ? !server.Manners.MayCome() : !server.Manners.MayAsk(player!.Id))
                return new ApiAnswer(ApiCode.TooManyTries);
            if (player is null or { IsGone: true })
            {
                player = server.Players.Create();
                player.User.CreateTimeU = server.GetTime();
                player.LastTimestamp.InviteDailyReward = player.User.CreateTimeU; // a reminder for later: today there is enough to do
            }

            var (last, now) = (player.Notes.LoginTime, server.GetTime());
            (player.Notes.LoginTime, player.Notes.Account) = (now, account);
            new Calendar(server, player).Refresh(timeZoneOffset);
            if (Comeback.IsDue(last, now))
                Comeback.Begin(player, content.Map);
            new ShortTermRace(server, player).Refresh();
            FindClan(player);
            Lessons.Reopen(player, content.Map);
            ChallengeDecks.LayOutAgain(player, content);
            Opponents.Recall(player);
            var token = player.OpenSession();
            server.CloseLines(player.Id);
            server.Acquaintances.Meet(player, token);
            if (isNew || !isKnown)
            {
                // First the player, or after a crash another account might get the same one.
                server.Save();
                accounts.SetPlayer(key, player.Id, proofs.Length > 0 ? server.Address : "");
            }

            server.Residents?.Welcome(player);
            return new ApiAnswer
            {
                ExtraData =
                {
                    ["id_user"] = player.Id,
                    ["user_created"] = isNew,
                    ["session_token"] = token,
                    ["user_create_time_u"] = player.User.CreateTimeU,
                },
            };
        });
    }

    protected override ApiAnswer GetTableHashes() => new() { Prepared = content.HashList };

    protected override ApiAnswer GetTables(List<TableNameHash> table)
    {
        if (table.DistinctBy(static asked => asked.name).Count() < table.Count)
            return new ApiAnswer(ApiCode.NotPossible);

        try
        {
            return new() { Prepared = content.GetTables(table) };
        }
        catch (InvalidTableNameException)
        {
            return new ApiAnswer(ApiCode.NotPossible);
        }
    }

    protected override ApiAnswer GetRecordedTables(string? clientMainHash, List<string> listTableName) =>
        content.GetRecordedTables(clientMainHash ?? "", listTableName) is { } tables
            ? new() { Data = { ["map_table"] = tables } }
            : new ApiAnswer(ApiCode.NotPossible);

    protected override ApiAnswer CheatException(int code) => new(code);

    /// <summary>
    /// Players and clans lie in files of their own, and one may be lost: the clan knows who belongs to it, but for those who are no more.
    /// </summary>
    private void FindClan(Player player)
    {
        foreach (var other in server.Clans.All)
        foreach (var member in other.Members.Where(member => !server.Players.Has(member.UserId)))
            other.Dismiss(member.UserId, server.LivesHere);

        var clan = server.Clans.All.FirstOrDefault(clan => clan.FindMember(player.Id) is not null);
        if ((clan?.Id ?? 0) != player.User.ClanId)
            player.Enter(clan);
    }

    private static ApiAnswer ProveAccount(string? secretId, string? account, int refusal, TimeSpan delay = default) =>
        secretId is null
            ? new ApiAnswer(refusal) { Delay = delay }
            : new ApiAnswer
            {
                Delay = delay,
                Data =
                {
                    ["id_account"] = secretId,
                    ["account"] = account,
                    ["nick"] = account,
                },
            };
}
