namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>Who was the first in this season to have so many crowns.</summary>
public sealed class CrownRecordInfo(CrownRecordSchema schema)
{
    public int Season { get; } = schema.Season;
    public ECrownRecordType Type { get; } = CrownRecordTypeExtension.GetCrownRecordType(schema.Crown);
    public int UserId { get; } = schema.UserId;
    public int CardId { get; } = schema.CardId;
    public string NickName { get; } = schema.Nick ?? "";
    public bool Pass { get; } = schema.Pass;

    /// <summary>0 without a clan.</summary>
    public int ClanId { get; } = schema.ClanId;
    public int ClanMark { get; } = schema.ClanMark;
    public string ClanName { get; } = schema.ClanName ?? "";
    public int Timestamp { get; } = schema.UpdateTimeU;

    /// <summary>The battle that brought the crowns.</summary>
    public int BattleId { get; } = schema.BattleId;
}

/// <summary>The season's records of crowns, one for each number that counts.</summary>
public interface ICrownRecordModel
{
    /// <summary>The player's highest record.</summary>
    ECrownRecordType GetCrownRecord(int userId);

    /// <summary>The record that the player held when a battle began.</summary>
    ECrownRecordType GetCrownRecord(int userId, int battleId);

    Observable<CrownRecordInfo> OnAddCrownRecord { get; }

    Observable<Unit> OnResetCrownRecord { get; }

    ReadOnlyReactiveProperty<bool> ExistUnreadRecord { get; }

    /// <summary>The player has seen all records that there are.</summary>
    void ReadCurCrownRecord();

    IReadOnlyList<CrownRecordInfo> CrownRecordInfos { get; }
}
