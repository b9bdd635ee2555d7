namespace Vorn.Tiel.CommonPacket.PacketData.Utils;

using System.Diagnostics.CodeAnalysis;
using System.Linq;
using Vorn.Tiel.CommonPacket.Exception;
using Vorn.Tiel.CommonPacket.PacketData.Data;

/// <content>
/// Brings a held state up to date in place. Numbers travel as the amount by which they changed, texts whole with a flag. A difference
/// that fails half-way leaves applied what came before.
/// </content>
public static partial class SocialPacketUtils
{
    private const int Changed = 1;

    public static void MergeDiff(SocialUserPublicSyncData? data, SocialUserPublicDiffData? diff)
    {
        if (diff is null)
            return;

        ThrowIfEmpty(data);
        data.UserState += diff.UserState;
        data.IdBattle += diff.IdBattle;
    }

    public static void MergeDiff(SocialFriendSyncData? data, SocialFriendDiffData? diff)
    {
        if (diff is null)
            return;

        ThrowIfEmpty(data);
        MergeDiff(data.PublicData, diff.PublicData);
    }

    /// <summary>Members are added first, then changed, then removed.</summary>
    public static void MergeDiff(SocialClanSyncData? data, SocialClanDiffData? diff)
    {
        if (diff is null)
            return;

        ThrowIfEmpty(data);
        data.ClanMark += diff.ClanMark;
        if (diff.ClanNameDirtyFlag == Changed)
            data.ClanName = diff.ClanName;

        foreach (var (key, member) in diff.MembersInsert)
            data.Members.Add(key, member.Clone());

        foreach (var (key, change) in diff.MembersUpdate)
            MergeDiff(data.Members[key], change);

        foreach (var key in diff.MembersDelete)
            data.Members.Remove(key);
    }

    public static void MergeDiff(SocialClanMemberSyncData? data, SocialClanMemberDiffData? diff)
    {
        if (diff is null)
            return;

        ThrowIfEmpty(data);
        data.MemberState += diff.MemberState;
        data.MemberGrade += diff.MemberGrade;
        if (diff.NickDirtyFlag == Changed)
            data.Nick = diff.Nick;

        data.Crown += diff.Crown;
    }

    /// <summary>Takes over a whole clan. Members that stay remain the same objects.</summary>
    public static void CopyFrom(SocialClanSyncData? lhs, SocialClanSyncData? rhs)
    {
        ThrowIfInvalid(lhs);
        ThrowIfInvalid(rhs);
        lhs.IdClan = rhs.IdClan;
        lhs.ClanMark = rhs.ClanMark;
        lhs.ClanName = rhs.ClanName;

        foreach (var key in lhs.Members.Keys.Where(key => !rhs.Members.ContainsKey(key)).ToArray())
            lhs.Members.Remove(key);

        foreach (var (key, member) in rhs.Members)
        {
            if (lhs.Members.TryGetValue(key, out var held))
                CopyFrom(held, member);
            else
                lhs.Members.Add(key, member.Clone());
        }
    }

    public static void CopyFrom(SocialClanMemberSyncData? lhs, SocialClanMemberSyncData? rhs)
    {
        ThrowIfInvalid(lhs);
        ThrowIfInvalid(rhs);
        lhs.IdUser = rhs.IdUser;
        lhs.MemberState = rhs.MemberState;
        lhs.MemberGrade = rhs.MemberGrade;
        lhs.Nick = rhs.Nick;
        lhs.Crown = rhs.Crown;
    }

    private static void ThrowIfEmpty([NotNull] object? target)
    {
        if (target is null)
            throw new PacketException("empty target data", -75153);
    }

    private static void ThrowIfInvalid([NotNull] object? data)
    {
        if (data is null)
            throw new PacketException("invalid data", -75154);
    }
}
