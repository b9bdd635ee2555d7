namespace Vorn.Tiel.CommonPacket.PacketData.Utils;

using System;
using System.Collections.Generic;
using System.Linq;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using Vorn.Tiel.CommonPacket.Enum;
using Vorn.Tiel.CommonPacket.Exception;
using Vorn.Tiel.CommonPacket.PacketData.Data;

public sealed class MessageTests
{
    [Fact]
    public void Messages_are_numbered_in_the_ordinal_order_of_their_names()
    {
        AssertNumbers<PacketDataType>(PacketDataReflection.Descriptor, RedisPublishMessageReflection.Descriptor);
        AssertNumbers<SocialPacketType>(
            SocialDataReflection.Descriptor,
            SocialDataDiffReflection.Descriptor,
            SocialPacketReflection.Descriptor
        );
    }

    [Fact]
    public void A_message_comes_back_from_its_number_and_bytes()
    {
        var fail = new PacketFailInfo { ErrorCode = -75239 };
        Assert.Equal("0899B4FBFFFFFFFFFFFF01", Convert.ToHexString(fail.ToByteArray()));
        Assert.Equal(fail, PacketDataUtils.Create(PacketDataUtils.TypeToEnum(fail), fail.ToByteArray()));
        Assert.Equal(new SocialUserUnregistered { IdUser = 42 }, SocialPacketUtils.Create((SocialPacketType)27, [0x08, 0x2A]));
        Assert.Null(PacketDataUtils.Create((PacketDataType)24, []));
        Assert.Equal(PacketDataType.Invalid, PacketDataUtils.TypeToEnum(new SocialUserUnregistered()));
    }

    [Fact]
    public void A_clan_follows_its_differences_and_keeps_the_members_that_stay()
    {
        var clan = Clan("Old", 1, 2, 3);
        var second = clan.Members[2];
        SocialPacketUtils.MergeDiff(
            clan,
            new SocialClanDiffData
            {
                ClanName = "New",
                ClanNameDirtyFlag = 2, // only 1 counts
                MembersInsert = { [4] = new SocialClanMemberSyncData { IdUser = 4 } },
                MembersUpdate = { [2] = new SocialClanMemberDiffData { Crown = 15 } },
                MembersDelete = { 3, 9 },
            }
        );
        Assert.Equal(("Old", 17), (clan.ClanName, second.Crown));
        Assert.Equal([1, 2, 4], clan.Members.Keys.Order());

        SocialPacketUtils.CopyFrom(clan, Clan("Other", 2, 5));
        Assert.Equal([2, 5], clan.Members.Keys.Order());
        Assert.Same(second, clan.Members[2]);
        Assert.Equal(("Other", 2), (clan.ClanName, second.Crown));

        var failure = Assert.Throws<PacketException>(() =>
            SocialPacketUtils.MergeDiff(new SocialFriendSyncData(), new SocialFriendDiffData { PublicData = new() })
        );
        Assert.Equal(-75153, failure.Code);
    }

    private static SocialClanSyncData Clan(string name, params IEnumerable<int> members)
    {
        var clan = new SocialClanSyncData { ClanName = name };
        foreach (var id in members)
            clan.Members.Add(id, new SocialClanMemberSyncData { IdUser = id, Crown = id });

        return clan;
    }

    private static void AssertNumbers<T>(params FileDescriptor[] files)
        where T : struct, Enum =>
        Assert.Equal(
            files.SelectMany(file => file.MessageTypes).Select(message => message.Name).Order(StringComparer.Ordinal).Prepend("Invalid"),
            Enum.GetValues<T>().Select(type => type.ToString())
        );
}
