namespace Vorn.Tiel.Host.Utils;

using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Exception;

/// <summary>What model and rules get for an id that the tables may lack.</summary>
public static class ConstLookup
{
    /// <summary>None for a card without a row, or one that names a row which isn't there.</summary>
    public static ConstCard? Card(RuleType ruleType, int idCard, int lv, int star = 1, int power = 1)
    {
        if (idCard == 0 || Tables.Card.GetValue(idCard, false) == null)
            return null;

        try
        {
            return ConstCard.GetData(ruleType, idCard, lv, star, power);
        }
        catch (NotFoundTableDataException e)
        {
            HostLogger.Log(LogLevel.Error, $"{e.Message} (id_card: {idCard})");
            return null;
        }
    }

    public static ConstMob Mob(GameMode gameMode, int idMob, int wave, int idBand)
    {
        try
        {
            return ConstMob.GetData(gameMode, idMob, wave, idBand);
        }
        catch (NotFoundTableDataException)
        {
            throw new GameTableException("tc_mob.id_mob 정보를 찾을 수 없음", -75050);
        }
    }

    public static ConstRaid Raid(int idRaid)
    {
        try
        {
            return ConstRaid.GetData(idRaid);
        }
        catch (NotFoundTableDataException)
        {
            throw new GameTableException("tc_raid.id_raid 정보를 찾을 수 없음", -75397);
        }
    }
}
