namespace Vorn.Tiel.Platform;

using System;
using System.Net;
using System.Net.Sockets;
using System.Threading;

/// <summary>
/// Waits until the other threads of this process have done what there was to do. A <see cref="FrameClock"/> that goes on only then leaves
/// nobody behind, however busy the machine is: nobody is taken for lost who was only kept waiting.
/// </summary>
public sealed class Stillness : IDisposable
{
    /// <summary>Some work, like that on pictures and sounds, has no end that a clock should wait for. In milliseconds.</summary>
    private const int LongestWork = 20;

    /// <summary>What isn't done after so many looks takes its time.</summary>
    private const int ShortLooks = 10;

    /// <summary>Where a look takes long, so many frames at most do without another. In all of them together nobody loses patience.</summary>
    private const int MostFramesWithout = 4;

    /// <summary>Sends to itself: what other sockets were sent before is noticed before.</summary>
    private readonly Socket bell = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
    private readonly byte[] stroke = new byte[1];

    /// <summary>Whoever sleeps is woken soon on a busy machine, whoever looks again and again comes last.</summary>
    private readonly ManualResetEventSlim rung = new(false, spinCount: 0);
    private long framesWithout;

    public Stillness()
    {
        bell.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        bell.Connect(bell.LocalEndPoint!);
    }

    /// <summary>To be called before each frame.</summary>
    public void Await()
    {
        if (framesWithout-- > 0)
            return;

        var begin = Environment.TickCount64;
        var end = begin + LongestWork;
        long before;
        var looks = 0;
        do
        {
            if (++looks > ShortLooks)
                Thread.Sleep(1); // they may need this core, too
            before = ThreadPool.CompletedWorkItemCount;
            var heard = bell.ReceiveAsync(stroke, SocketFlags.None);
            bell.Send(stroke);
            heard.ConfigureAwait(false).GetAwaiter().UnsafeOnCompleted(rung.Set);
            rung.Wait();
            rung.Reset();
            for (var turns = 0; turns < 100 && IsBusy(); turns++)
                Thread.SpinWait(10);
        } while ((IsBusy() || ThreadPool.CompletedWorkItemCount > before + 1) && Environment.TickCount64 < end); // one is the bell
        framesWithout = Math.Min(MostFramesWithout, Environment.TickCount64 - begin);
    }

    public void Dispose()
    {
        bell.Dispose();
        rung.Dispose();
    }

    private static bool IsBusy()
    {
        ThreadPool.GetMaxThreads(out var all, out _);
        ThreadPool.GetAvailableThreads(out var free, out _);
        var own = Thread.CurrentThread.IsThreadPoolThread ? 1 : 0;
        return all - free > own || ThreadPool.PendingWorkItemCount > 0;
    }
}
