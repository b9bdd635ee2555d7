namespace Vorn.Tiel.CommonPacket;

using System;
using System.Buffers;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.Exception;
using Vorn.Tiel.CommonPacket.PacketData.Data;
using Vorn.Tiel.CommonPacket.SyncData.Data;
using Vorn.Tiel.CommonPacket.SyncData.Utils;
using Vorn.Tiel.CommonPacket.Utils;

public sealed class FrameTests
{
    [Fact]
    public void Frames_begin_with_their_length_and_name_themselves()
    {
        Assert.Equal("000000060A0A", Convert.ToHexString(SendPacket.Create(CommonMsgType.Heartbeat).ToArray()));
        var host = SendPacket.Create(HostMsgType.GameDiffData, 1500, [1, 2, 3]);
        Assert.Equal("0000000D261C000005DC010203", Convert.ToHexString(host.ToArray()));
        Assert.Equal("Host.GameDiffData (7 bytes)", host.ToString());
        Assert.Equal("7.3 (0 bytes)", new SendPacket((CategoryType)7, 3, []).ToString());
    }

    [Fact]
    public void What_was_written_is_read_however_the_line_cuts_it()
    {
        var body = new List<byte>();
        PacketUtils.Write(body, -1);
        PacketUtils.Write(body, "é한");
        PacketUtils.Write(body, new PacketFailInfo { ErrorCode = -5 });
        PacketUtils.Write(body, long.MinValue);
        var frame = SendPacket.Create(LobbyMsgType.Event, [.. body]).ToArray();
        byte[] line = [.. frame, .. SendPacket.Create(CommonMsgType.Heartbeat).ToArray()];

        for (var cut = 0; cut <= line.Length; cut++)
        {
            var received = Join(line[..cut], line[cut..]);
            Assert.True(RecvPacket.TryTake(ref received, 1000, out var packet));
            Assert.Equal((-1, "é한"), (packet.ReadInt32(), packet.ReadString()));
            Assert.Equal(-5, ((PacketFailInfo)packet.ReadMsgObj()!).ErrorCode);
            Assert.Equal(long.MinValue, packet.ReadInt64());
            Assert.Equal(-75096, Assert.Throws<PacketException>(() => packet.ReadByte()).Code);
            Assert.True(RecvPacket.TryTake(ref received, 1000, out packet));
            Assert.Equal((0, "Common.Heartbeat (0 bytes)"), ((int)received.Length, packet.ToString()));
        }

        var half = new ReadOnlySequence<byte>(frame[..^1]);
        Assert.False(RecvPacket.TryTake(ref half, 1000, out _));
    }

    [Theory]
    [InlineData("00000005" + "0A0A")]
    [InlineData("FFFFFFFF" + "0A0A")]
    [InlineData("000003E9" + "0A0A")]
    public void Lengths_that_no_frame_has_are_refused(string bytes)
    {
        var received = new ReadOnlySequence<byte>(Convert.FromHexString(bytes));
        Assert.Throws<PacketException>(() => RecvPacket.TryTake(ref received, 1000, out _));
    }

    [Fact]
    public void A_lobby_record_follows_its_differences()
    {
        var old = new LobbySyncData { Crown = 120, HostData = new() };
        var now = new LobbySyncData
        {
            Crown = 100,
            ClientState = (int)ClientState.HostConnecting,
            HostData = new()
            {
                PublicAddr = "127.0.0.1:9",
                IdBattle = 7,
                LoginToken = -3,
            },
        };
        SyncDataUtils.MergeDiff(old, SyncDataUtils.GetDiff(old, now));
        Assert.Equal(now, old);
        Assert.Null(SyncDataUtils.GetDiff(old, now));
        SyncDataUtils.MergeDiff(old, SyncDataUtils.GetDiff(old, new LobbySyncData { HostData = new() }));
        Assert.Equal("", old.HostData.PublicAddr);

        var diff = new LobbyDiffData { HostData = new() };
        Assert.Equal(-75153, Assert.Throws<PacketException>(() => SyncDataUtils.MergeDiff(new LobbySyncData(), diff)).Code);
        Assert.IsType<CommandConnectHost>(SyncDataUtils.Create(LobbySyncMsgType.CommandConnectHost, []));
    }

    private static ReadOnlySequence<byte> Join(byte[] first, byte[] second)
    {
        var begin = new Piece(first, null);
        var end = new Piece(second, begin);
        return new ReadOnlySequence<byte>(begin, 0, end, second.Length);
    }

    private sealed class Piece : ReadOnlySequenceSegment<byte>
    {
        public Piece(byte[] data, Piece? before)
        {
            Memory = data;
            if (before is null)
                return;

            RunningIndex = before.Memory.Length;
            before.Next = this;
        }
    }
}
