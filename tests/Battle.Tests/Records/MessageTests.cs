namespace Vorn.Tiel.Host.Tests.Records;

using System;
using System.IO;
using System.Linq;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

public class MessageTests
{
    [Fact]
    public void Every_message_comes_back_from_its_number_and_bytes_or_text()
    {
        var states = new RandomStates(1);
        foreach (var type in Enum.GetValues<HostMsgType>().SkipWhile(type => type < HostMsgType.BoardDiffData))
        {
            var message = states.Create(SyncDataUtils.Create(type, ByteString.Empty)!.Descriptor);
            Assert.Equal(type.ToString(), message.Descriptor.Name);
            Assert.Equal(type, SyncDataUtils.TypeToEnum(message));
            Assert.Equal(type, SyncDataUtils.TypeToEnum(message.GetType()));
            Assert.Equal(message, SyncDataUtils.Create(type, message.ToByteArray()));
            Assert.Equal(message, SyncDataUtils.Create(type, message.ToString()!));
        }
    }

    [Fact]
    public void The_first_messages_keep_their_numbers_which_follow_the_ordinal_order_of_their_names()
    {
        var names = Enum.GetNames<HostMsgType>()[3..132];
        Assert.Equal(names.Order(StringComparer.Ordinal), names);
        Assert.Equal(131, (int)HostMsgType.WorldSyncData);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(255)]
    public void A_number_without_message_gives_none_whatever_the_data(byte type) =>
        Assert.Null(SyncDataUtils.Create((HostMsgType)type, (byte[])null!));

    [Fact]
    public void Broken_data_is_refused_before_it_costs_memory_or_stack()
    {
        (HostMsgType Type, byte[] Data)[] broken =
        [
            (HostMsgType.PlayerSyncData, new PlayerSyncData { Nick = "player" }.ToByteArray()[..^1]),
            (HostMsgType.BoardSyncData, [0x52, 0xFF, 0xFF, 0xFF, 0xFF, 0x07, 1]), // a list of 2 GB
            (HostMsgType.GameSyncData, [.. Enumerable.Repeat<byte>(0x0B, 100_000)]), // groups in groups
        ];
        Assert.All(broken, message => Assert.ThrowsAny<IOException>(() => SyncDataUtils.Create(message.Type, message.Data)));
        Assert.ThrowsAny<IOException>(() => SyncDataUtils.Create(HostMsgType.GameSyncData, "{\"player01\":" + new string('[', 100_000)));
    }
}
