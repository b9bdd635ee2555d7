namespace Vorn.Tiel.Host.AI;

using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>A bot's requests travel in an envelope that names the bot; the service unwraps them.</summary>
public abstract partial class AbstractAi
{
    public static HostPacket ToBotPacket(IMessage message, int idUser, int tick)
    {
        var envelope = new BotRequestMessage
        {
            IdUser = idUser,
            RequestType = (int)SyncDataUtils.TypeToEnum(message),
            RequestMessage = message.ToByteString(),
        };
        return new HostPacket(idUser, tick, HostMsgType.BotRequestMessage, envelope.ToByteString());
    }

    protected HostPacket ToBotPacket(IMessage message) => ToBotPacket(message, IdUser, CurrentTick);

    protected HostPacket GetSummonPacket() => ToBotPacket(new RequestSummonCard());

    /// <summary>A card that a summon turned into another is made stronger through the deck's card.</summary>
    protected HostPacket GetPowerUpPacket(int idCard) => ToBotPacket(new RequestPowerUp { IdCard = CardStats.GetOriginIdCard(idCard) });

    /// <summary>Who would only trade places, as a joker does at the price of a star, is merged with where it stands.</summary>
    protected HostPacket GetCardActionPacket(CellPair cells)
    {
        var (source, target) = (World.Board.GetCells(cells.Source)!, World.Board.GetCells(cells.Target)!);
        if (!source.IsMasked && Drag.Between(source, target) is ExchangingDrag)
            (source, target) = (target, source);
        return ToBotPacket(new RequestCardAction { Source = source.CellIndex, Target = target.CellIndex });
    }

    /// <param name="arg1">The serial of the unit to change, for a skill that changes one.</param>
    protected HostPacket GetTowerSkillPacket(int arg1) => ToBotPacket(new RequestTowerSkill { Arg1 = arg1 });

    protected HostPacket GetUseUsablePacket(UsableData usable) =>
        ToBotPacket(new RequestUseUsable { UsableIndex = usable.UsableIndex, Sn = usable.Sn });

    /// <param name="idCard">The card.</param>
    /// <param name="cell">The unit to change, for a skill that changes one.</param>
    protected HostPacket GetUseCardSkillPacket(int idCard, int cell) =>
        ToBotPacket(
            new RequestCardSkill
            {
                IdCard = idCard,
                Toggle = 1,
                TargetCellIndex = cell,
            }
        );
}
