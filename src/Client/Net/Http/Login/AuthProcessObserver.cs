namespace Vorn.Tiel.Http;

using System;
using R3;

/// <summary>Is told how far the login has come.</summary>
public interface IAuthProcessObserver
{
    void NotifyInitComplete(bool isComplete);
    void NotifySessionLogin(bool isLoggedIn);
}

/// <summary>Tells how far the login has come.</summary>
public interface IAuthProcessObservable
{
    /// <summary>The addresses of the servers are known.</summary>
    ReadOnlyReactiveProperty<bool> IsInitComplete { get; }

    /// <summary>The player has a session.</summary>
    ReadOnlyReactiveProperty<bool> IsSessionLogin { get; }
}

/// <inheritdoc cref="IAuthProcessObservable"/>
public sealed class AuthProcessObserver : IAuthProcessObserver, IAuthProcessObservable, IDisposable
{
    private readonly ReactiveProperty<bool> isInitComplete = new(false);
    private readonly ReactiveProperty<bool> isSessionLogin = new(false);

    public ReadOnlyReactiveProperty<bool> IsInitComplete => isInitComplete;

    public ReadOnlyReactiveProperty<bool> IsSessionLogin => isSessionLogin;

    public void NotifyInitComplete(bool isComplete) => Notify(isInitComplete, isComplete);

    public void NotifySessionLogin(bool isLoggedIn) => Notify(isSessionLogin, isLoggedIn);

    public void Dispose()
    {
        isInitComplete.Dispose();
        isSessionLogin.Dispose();
    }

    /// <summary>A context may end this before the login, which then logs out.</summary>
    private static void Notify(ReactiveProperty<bool> flag, bool value)
    {
        if (!flag.IsDisposed)
            flag.Value = value;
    }
}
