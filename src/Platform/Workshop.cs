namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Threading;
using System.Threading.Tasks;

/// <summary>
/// Makes beside the frames what takes long, on threads of its own. Those of the pool answer others, such as the game's own server does, and
/// where there are few processors there are few of them: whoever held one for long would keep everybody waiting.
/// </summary>
internal sealed class Workshop : TaskScheduler
{
    private readonly BlockingCollection<Task> orders = [];

    public Workshop(string name, int threads)
    {
        for (var i = 0; i < threads; i++)
            new Thread(Work) { IsBackground = true, Name = name }.Start();
    }

    /// <summary>Whether this thread belongs to a workshop.</summary>
    [field: ThreadStatic]
    public static bool IsHere { get; private set; }

    public Task Run(Action work) => Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.DenyChildAttach, this);

    public Task<T> Run<T>(Func<T> work) => Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.DenyChildAttach, this);

    protected override void QueueTask(Task task) => orders.Add(task);

    protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => false;

    protected override IEnumerable<Task> GetScheduledTasks() => orders;

    private void Work()
    {
        IsHere = true;
        foreach (var task in orders.GetConsumingEnumerable())
            TryExecuteTask(task);
    }
}
