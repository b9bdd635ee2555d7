namespace Vorn.Tiel.Host.Lockstep;

using Google.Protobuf;
using Google.Protobuf.Reflection;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>Packets as no sound client sends them: any type, senseless numbers, damaged bytes, envelopes in envelopes.</summary>
internal sealed class RandomRequests(int seed)
{
    private static readonly int[] OddNumbers = [0, 1, -1, 2, 5, 14, 15, 16, 100, 255, 256, 1 << 20, int.MaxValue, int.MinValue];

    private readonly Random random = new(seed);

    /// <summary>Most are requests that a client may send, so that they get past the first checks.</summary>
    /// <param name="senders">Whom the packet may name as its sender.</param>
    /// <param name="numbers">Numbers that mean something in this battle, as cards and serials do.</param>
    public HostPacket Next(IReadOnlyList<int> senders, IReadOnlyList<int> numbers)
    {
        var sender = senders[random.Next(senders.Count)];
        var type = NextType();
        var data = NextData(type, sender, numbers, 0);
        return new HostPacket(sender, Pick([0, 100, OddNumbers[random.Next(OddNumbers.Length)]]), type, data);
    }

    private HostMsgType NextType() =>
        random.Next(10) == 0
            ? (HostMsgType)random.Next(256)
            : Pick([
                HostMsgType.BotRequestMessage,
                HostMsgType.ReportClientReady,
                HostMsgType.RequestCardAction,
                HostMsgType.RequestCardAction,
                HostMsgType.RequestCardSkill,
                HostMsgType.RequestChangeFastMode,
                HostMsgType.RequestPowerUp,
                HostMsgType.RequestSendCheering,
                HostMsgType.RequestSendDialog,
                HostMsgType.RequestSendEmoticon,
                HostMsgType.RequestSummonCard,
                HostMsgType.RequestTowerSkill,
                HostMsgType.RequestUseUsable,
            ]);

    private ByteString NextData(HostMsgType type, int sender, IReadOnlyList<int> numbers, int depth)
    {
        if (SyncDataUtils.Create(type, ByteString.Empty) is not { } message)
            return ByteString.Empty;

        if (message is BotRequestMessage envelope && depth < 8)
        {
            var inner = random.Next(3) == 0 ? HostMsgType.BotRequestMessage : NextType();
            envelope.IdUser = random.Next(4) == 0 ? Number(numbers) : sender;
            envelope.RequestType = (int)inner;
            envelope.RequestMessage = NextData(inner, sender, numbers, depth + 1);
        }
        else
        {
            foreach (var field in message.Descriptor.Fields.InDeclarationOrder())
            {
                if (field.FieldType is FieldType.Int32 or FieldType.SInt32 && !field.IsRepeated)
                    field.Accessor.SetValue(message, Number(numbers));
            }
        }

        return Damage(message.ToByteArray());
    }

    private ByteString Damage(byte[] data)
    {
        if (data.Length == 0 || random.Next(8) != 0)
            return ByteString.CopyFrom(data);

        data[random.Next(data.Length)] ^= (byte)(1 << random.Next(8));
        return ByteString.CopyFrom(data, 0, random.Next(data.Length + 1));
    }

    private int Number(IReadOnlyList<int> numbers) =>
        random.Next(3) switch
        {
            0 => OddNumbers[random.Next(OddNumbers.Length)],
            1 => numbers[random.Next(numbers.Count)],
            _ => random.Next(15),
        };

    private T Pick<T>(ReadOnlySpan<T> choices) => choices[random.Next(choices.Length)];
}
