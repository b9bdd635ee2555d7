namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Tiel.Platform;

/// <summary>Something to call the player back for.</summary>
/// <param name="ReserveTime">When, by the server's clock.</param>
public readonly record struct LocalPushInfo(string Title, string Message, int ReserveTime)
{
    public override string ToString() => $"{TimeUtility.TimestampToLocalDateTime(ReserveTime)} {Title} - {Message}";
}

/// <summary>Knows when to call the player back for one kind of thing.</summary>
public interface ILocalPushRegister : IDisposable
{
    /// <summary>None is the same as an empty sequence.</summary>
    IEnumerable<LocalPushInfo>? ComputeReservedInfos();
}

/// <summary>Has the device call the player back while they don't look at the game. Whenever they do, nothing is reserved.</summary>
public abstract class VornLocalPushModelBase : ModelBase
{
    private readonly List<ILocalPushRegister> localPushRegisters = [];

    protected VornLocalPushModelBase()
    {
        var stage = Stage.Current;
        stage.Quitting += ReserveNotification;
        stage.Left += OnLeft;
        Add(
            Disposable.Create(() =>
            {
                stage.Quitting -= ReserveNotification;
                stage.Left -= OnLeft;
            })
        );
    }

    public void AddLocalPushRegister(ILocalPushRegister register) => localPushRegisters.Add(register);

    public void ReserveNotification()
    {
        if (CanReserveNotification())
        {
            Log.Info("[LocalPushModel] ReserveNotification - start");
            OnCancelAllNotification();
            OnReserveNotification(localPushRegisters.SelectMany(Compute));
        }

        Log.Info("[LocalPushModel] ReserveNotification - complete");
    }

    public void CancelAllNotification() => OnCancelAllNotification();

    protected override void OnDispose()
    {
        foreach (var register in localPushRegisters)
            register.Dispose();
        localPushRegisters.Clear();
    }

    protected abstract bool CanReserveNotification();

    protected abstract void OnCancelAllNotification();

    protected abstract void OnReserveNotification(IEnumerable<LocalPushInfo> infos);

    /// <summary>The player has turned away, or is back.</summary>
    protected void OnLeft(bool isLeft)
    {
        if (isLeft)
            ReserveNotification();
        else
            OnCancelAllNotification();
    }

    /// <summary>One kind that can't be computed costs the player no other.</summary>
    private static List<LocalPushInfo> Compute(ILocalPushRegister register)
    {
        try
        {
            return [.. register.ComputeReservedInfos() ?? []];
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return [];
        }
    }
}
