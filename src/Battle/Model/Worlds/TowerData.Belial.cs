namespace Vorn.Tiel.Host.GameData;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>The Belial tower's roll: the stars of the last three units it killed, newest first, and the buff they won.</summary>
public sealed partial class TowerData
{
    public const int BelialSnShiftCount = 4;
    public const int BelialStarCount = 3;
    public const int BelialFlag = 0xF;

    public delegate void BelialBuffEvent(TowerData tower, BuffType buffType, int buffValue);

    public event BelialBuffEvent? OnBelialBuff;

    public int BelialSn => data.BelialSn;

    /// <summary>Takes the place of the next kill's star; 0 for none.</summary>
    public int BelialBonusStar => data.BelialBonusStar;
    public BuffType BelialBuffType { get; private set; }
    public int BelialBuffValue { get; private set; }
    public int BelialBuffLv { get; private set; }
    public int BelialBuffBonus { get; private set; }
    public bool BelialBuff777 { get; private set; }

    /// <summary>Pushes a star into the roll; the oldest drops out.</summary>
    public int SetBelialStar(int star)
    {
        data.BelialSn = (data.BelialSn >> BelialSnShiftCount) + (star << (BelialSnShiftCount * (BelialStarCount - 1)));
        var sn = data.BelialSn;
        HostLogger.Log(
            LogLevel.Debug,
            $"[{shared.Tick}] BelialSn : {sn}, [{sn.GetBelialStar(0)}, {sn.GetBelialStar(1)}, {sn.GetBelialStar(2)}]"
        );
        return sn;
    }

    private void SetBelialBuff(ScheduleBelialBuff buff)
    {
        BelialBuffType = (BuffType)buff.BuffType;
        BelialBuffValue = buff.BuffValue;
        BelialBuffLv = buff.BuffLv;
        BelialBuffBonus = buff.BuffBonus;
        BelialBuff777 = buff.Buff777 != 0;
        OnBelialBuff?.Invoke(this, BelialBuffType, BelialBuffValue);
        shared.DirtyUnit = true;
    }

    private void LoadBelialBuff()
    {
        BelialBuffType = (BuffType)data.BelialBuffType;
        BelialBuffValue = data.BelialBuffValue;
        BelialBuffLv = data.BelialBuffLv;
        BelialBuffBonus = data.BelialBuffBonus;
        BelialBuff777 = data.BelialBuff777 != 0;
    }

    private void SaveBelialBuff(TowerSyncData syncData)
    {
        syncData.BelialBuffType = (int)BelialBuffType;
        syncData.BelialBuffValue = BelialBuffValue;
        syncData.BelialBuffLv = BelialBuffLv;
        syncData.BelialBuffBonus = BelialBuffBonus;
        syncData.BelialBuff777 = BelialBuff777 ? 1 : 0;
    }
}
