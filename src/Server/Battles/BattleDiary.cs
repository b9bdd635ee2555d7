namespace Vorn.Tiel.Server;

using System;
using System.Buffers;
using System.Buffers.Binary;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Threading.Tasks;
using Google.Protobuf;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>
/// A battle written down while it runs: its beginning, and what was asked of it since. The next server plays it again up to where it stood.
/// </summary>
/// <remarks>
/// The file is a row of entries, each with its length and a mark that proves it whole. Other threads write them, a page at a time, so a step
/// never waits for the disk; a crash costs the last page.
/// </remarks>
internal sealed partial class BattleDiary : IHostDiary
{
    private const string Extension = ".diary";

    /// <summary>How much of a battle a crash may cost.</summary>
    private const int TicksOfPage = 1000;

    /// <summary>The length and the mark.</summary>
    private const int HeadSize = 2 * sizeof(int);

    private readonly string path;
    private readonly ArrayBufferWriter<byte> page = new();
    private Task writing = Task.CompletedTask;
    private int nextPageTick = TicksOfPage;
    private bool hasFailed;
    private bool hasEnded;

    private BattleDiary(string path) => this.path = path;

    /// <summary>Begins the diary of a battle that hasn't begun yet.</summary>
    /// <param name="folder">Where diaries lie.</param>
    /// <param name="rules">By which rules it is played: <see cref="GetRules"/>.</param>
    /// <param name="battle">What it is about.</param>
    public static BattleDiary Begin(string folder, string rules, HostedBattle battle)
    {
        // The name says whose battle it was, even if nothing else can be read any more.
        var people = battle.Players.Where(player => player.AiName is null).Select(player => player.Id);
        var diary = new BattleDiary(Path.Join(folder, string.Join('-', [battle.ServiceId, .. people]) + Extension));
        var about = battle.Describe();
        about["rules"] = rules;
        diary.Add(Encoding.UTF8.GetBytes(about.ToJson()));
        diary.Add(battle.Host.InitData.ToByteArray());
        diary.TurnPage();
        return diary;
    }

    /// <summary>With other rules or tables a battle would go another way.</summary>
    public static string GetRules(string tables) =>
        string.Create(CultureInfo.InvariantCulture, $"{BaseReplayData.ReplayVersion} {BaseReplayData.HostRevision} {tables}");

    public void AddRecvRequest(int processTick, RequestMessage message) =>
        Add(
            new HostReplayRequestSyncData
            {
                ProcessTick = processTick,
                SenderDelay = message.SenderDelay,
                SenderId = message.SenderId,
                RecvTick = message.RecvTick,
                Type = (int)message.Type,
                Message = message.Message.ToByteString(),
            }.ToByteArray()
        );

    /// <summary>To be told after each step how far the battle is.</summary>
    public void Follow(int tick)
    {
        if (!hasEnded && tick >= nextPageTick)
            Rest(tick);
    }

    /// <summary>Writes all that is known. Another server may go on from here.</summary>
    public void Close(int tick)
    {
        if (hasEnded)
            return;

        Rest(tick);
        writing.Wait();
    }

    /// <summary>The battle is over, and what it brought is written down elsewhere.</summary>
    public void End()
    {
        hasEnded = true;
        writing = writing.ContinueWith(_ => Delete(path), TaskScheduler.Default);
    }

    /// <summary>An entry that only says how far the battle has come ends each page.</summary>
    private void Rest(int tick)
    {
        nextPageTick = tick + TicksOfPage;
        Add(new HostReplayRequestSyncData { ProcessTick = tick }.ToByteArray());
        TurnPage();
    }

    private void Add(ReadOnlySpan<byte> entry)
    {
        var head = page.GetSpan(HeadSize);
        BinaryPrimitives.WriteInt32LittleEndian(head, entry.Length);
        BinaryPrimitives.WriteInt32LittleEndian(head[sizeof(int)..], GetMark(entry));
        page.Advance(HeadSize);
        page.Write(entry);
    }

    private void TurnPage()
    {
        var written = page.WrittenSpan.ToArray();
        page.ResetWrittenCount();
        writing = writing.ContinueWith(_ => Append(written), TaskScheduler.Default);
    }

    private void Append(byte[] written)
    {
        if (hasFailed)
            return; // what comes after a gap is worth nothing

        try
        {
            HeldFile.Change(path, path => File.AppendAllBytes(path, written));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            hasFailed = true;
            CommonLogger.Log(LogLevel.Warning, $"Another server couldn't go on with a battle from here: {e.Message}");
        }
    }

    private static void Delete(string path)
    {
        try
        {
            HeldFile.Change(path, File.Delete);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            CommonLogger.Log(LogLevel.Warning, $"The diary of an ended battle stays: {e.Message}");
        }
    }

    private static int GetMark(ReadOnlySpan<byte> entry)
    {
        Span<byte> hash = stackalloc byte[SHA256.HashSizeInBytes];
        SHA256.HashData(entry, hash);
        return BinaryPrimitives.ReadInt32LittleEndian(hash);
    }
}
