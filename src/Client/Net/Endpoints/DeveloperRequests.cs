namespace Vorn.Tiel.ApiServerResponseMap;

using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Http;

/// <summary>Marks what changes players on a server that allows it.</summary>
public interface IDeveloperRequest;

/// <summary>Changes what a player has done in a challenge.</summary>
public sealed class RequestCheatChallengeAdjust(
    int idChallenge,
    int level,
    int season,
    IEnumerable<RequestCheatChallengeAdjust.EType> columns,
    int amount
) : GameRequest, IDeveloperRequest
{
    public int id_challenge = idChallenge;
    public int level = level;
    public int season = season;
    public List<string> columns = [.. columns.Select(static column => column.ToString())];
    public int amount = amount;

    public enum EType
    {
        wins = 0,
        losses = 1,
        wins_reward = 2,
    }

    public override string ServerApi => "cheat/challenge/adjust";
}

/// <summary>Has the server lose its answer on the way.</summary>
public sealed class RequestCheatDestroyResponse : HttpRequestForJsonData, IDeveloperRequest
{
    public override string ServerAddress => ApiServerAddress.GameServerAPI;

    public override string ServerApi => "cheat/destroy/response";
}

/// <summary>Has the server fail with a code, to see what the player is told.</summary>
public sealed class RequestCheatException(int code) : HttpRequestForJsonData, IDeveloperRequest
{
    public int code = code;

    public override string ServerAddress => ApiServerAddress.GameServerAPI;

    public override string ServerApi => "cheat/exception";
}

/// <summary>Tells the server what only battle servers tell it otherwise.</summary>
public abstract class BattleServerRequest : GameRequest
{
    public override string ServerAddress => ApiServerAddress.GameSSLServerAddress ?? "";
}

public sealed class RequestCheatBattlePrepare(GameMode mode, int idPlayer1, int idPlayer2, int idChallenge, int level) : BattleServerRequest
{
    public string game_mode = mode.ToString();
    public int id_p1 = idPlayer1;
    public int id_p2 = idPlayer2;
    public string id_instance = "1";
    public string ip_addr = "1";
    public int port = 11;
    public int id_challenge = idChallenge;
    public int level = level;

    public override string ServerApi => "system/battle/prepare";
}

public sealed class RequestCheatBattleBegin(int idBattle) : BattleServerRequest
{
    public int id_battle = idBattle;

    public override string ServerApi => "system/battle/begin";
}

public sealed class RequestCheatBattleEnd(int idBattle, int idWinner, int wave = 1) : BattleServerRequest
{
    public int id_battle = idBattle;
    public int id_winner = idWinner;
    public int wave = wave;
    public int replay_version;
    public string replay = "0";
    public object? status;
    public object? battle_record;

    public override string ServerApi => "system/battle/end";
}
