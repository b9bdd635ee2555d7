namespace Vorn.Tiel.Server;

using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <content>What an earlier server has left.</content>
internal sealed partial class BattleDiary
{
    /// <summary>The battle, and then its people.</summary>
    private IReadOnlyList<int> Name => [.. Path.GetFileNameWithoutExtension(path).Split('-').Select(ToNumber)];

    public int IdBattle => Name[0];

    public IEnumerable<int> People => Name.Skip(1);

    public static IEnumerable<BattleDiary> FindAll(string folder) =>
        Directory.GetFiles(folder, "*" + Extension).Select(static path => new BattleDiary(path));

    /// <summary>The battle as far as it is written down. This diary goes on with it.</summary>
    /// <param name="rules">By which rules it would go on.</param>
    /// <param name="time">The clock.</param>
    /// <returns>None for a battle by other rules, or if the diary is damaged.</returns>
    public HostedBattle? TakeUp(string rules, TimeProvider time)
    {
        try
        {
            var content = HeldFile.Await(() => File.ReadAllBytes(path));
            var entries = Split(content, out var end);
            var about = VornJsonMapper.ToObject(Encoding.UTF8.GetString(content[entries[0]]))!;
            if (about.GetString("rules") != rules)
            {
                CommonLogger.Log(LogLevel.Info, $"The battle {IdBattle} was played by other rules, and can't go on.");
                return null;
            }

            var host = PlayAgain(
                GameSyncData.Parser.ParseFrom(content[entries[1]]),
                [.. entries.Skip(2).Select(entry => HostReplayRequestSyncData.Parser.ParseFrom(content[entry]))]
            );
            using (var file = HeldFile.Change(path, File.OpenWrite))
                file.SetLength(end);
            nextPageTick = host.LastLogicTick + TicksOfPage;
            return HostedBattle.GoOn(host, about, this, time);
        }
        catch (Exception e)
        {
            // Whatever a damaged file leads to.
            CommonLogger.Log(LogLevel.Warning, $"The battle {IdBattle} can't go on, for its diary is damaged: {e}");
            return null;
        }
    }

    /// <summary>Everything that was asked is asked again, at the same ticks.</summary>
    private static Host PlayAgain(GameSyncData beginning, HostReplayRequestSyncData[] entries)
    {
        var host = new Host(beginning);
        var next = 0;
        for (var tick = GameData.StepTick; next < entries.Length; tick += GameData.StepTick)
        {
            for (; next < entries.Length && entries[next].ProcessTick <= tick; next++)
                if ((HostMsgType)entries[next].Type is var type and not HostMsgType.Invalid)
                {
                    var (entry, message) = (entries[next], SyncDataUtils.Create(type, entries[next].Message)!);
                    host.PushRequest(new RequestMessage(entry.SenderId, entry.RecvTick, entry.SenderDelay, type, message));
                }

            host.Process(tick);
        }

        return host;
    }

    /// <param name="content">The file.</param>
    /// <param name="end">Where the last whole entry ends. A crash may have cut the next one, or left zeros.</param>
    /// <exception cref="InvalidDataException">An entry isn't what was written.</exception>
    private static List<Range> Split(ReadOnlySpan<byte> content, out int end)
    {
        List<Range> entries = [];
        end = 0;
        while (content.Length - end >= HeadSize)
        {
            var (begin, length) = (end + HeadSize, BinaryPrimitives.ReadInt32LittleEndian(content[end..]));
            if (length == 0 || length > content.Length - begin)
                break;
            if (
                length < 0
                || GetMark(content.Slice(begin, length)) != BinaryPrimitives.ReadInt32LittleEndian(content[(end + sizeof(int))..])
            )
                throw new InvalidDataException($"The entry at {end} isn't what was written.");

            end = begin + length;
            entries.Add(begin..end);
        }

        return entries;
    }

    private static int ToNumber(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
