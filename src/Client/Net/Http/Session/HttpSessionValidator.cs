namespace Vorn.Tiel.Http;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;

/// <summary>Holds the token that proves the player's session, and keeps the session alive.</summary>
public sealed class HttpSessionValidator : IDisposable
{
    /// <summary>One for the whole application: requests and sockets prove themselves by it.</summary>
    private static readonly ReactiveProperty<string?> SessionTokenInternal = new(null);

    private IDisposable? everyFrame;
    private Moment nextValidateTime;
    private bool isValidating;

    /// <summary>What the server last answered: the player needn't hear the same again every half minute.</summary>
    private int lastCode;

    public static ReadOnlyReactiveProperty<string?> SessionTokenProperty => SessionTokenInternal;

    /// <summary>None before the first login, empty after a session has ended. It never gets into a log.</summary>
    public static string? SessionToken => SessionTokenInternal.CurrentValue;

    private bool IsStarted => everyFrame is not null;

    /// <summary>Ends the session for all requests; a started validator goes on.</summary>
    public static void ForceInvalidateSessionToken() => SessionTokenInternal.Value = "";

    /// <summary>Takes the token of a new login. Does nothing while a session is being kept.</summary>
    public void Start(string sessionToken)
    {
        Log.Info("HttpSessionValidator - Start");
        if (IsStarted)
            return;

        SessionTokenInternal.Value = sessionToken;
        SetNextValidateTime();
        everyFrame = Observable.EveryUpdate().Subscribe(this, static (_, validator) => validator.Update());
    }

    public void Stop()
    {
        Log.Info("HttpSessionValidator - Stop");
        ForceInvalidateSessionToken();
        isValidating = false;
        Dispose();
    }

    public void Update()
    {
        if (SessionToken is { Length: > 0 } && IsNeedToValidate()) // none is left when the game has to begin anew
            RequestValidate().FireAndForget();
    }

    public bool IsNeedToValidate() => IsStarted && !isValidating && nextValidateTime.HasCome;

    /// <summary>Renews the token now, or only when it is time to. False when the server refused or couldn't be reached.</summary>
    public Task<bool> ForceRequestValidate(bool checkIfNeeded) =>
        checkIfNeeded && !IsNeedToValidate() ? Task.FromResult(true) : RequestValidate();

    public async Task<bool> RequestValidate()
    {
        var session = everyFrame;
        isValidating = true;
        var nextPeriod = ApiServerSetting.Instance.SessionValidateRetryPeriod;
        try
        {
            var request = new SessionValidateRequest();
            request.Flag |= ECustomFlag.DontHandleError;
            var response = await request.Request();
            if (request.Code != lastCode)
                request.TellPlayer().FireAndForget();
            lastCode = request.Code;
            if (request.IsError || response?.session_token is not { Length: > 0 } token)
                return false;

            // An answer that comes after the logout must not bring the session back.
            if (session == everyFrame)
                SessionTokenInternal.Value = token;

            nextPeriod = ApiServerSetting.Instance.SessionValidatePeriod;
            return true;
        }
        finally
        {
            if (session == everyFrame)
            {
                nextValidateTime = Moment.After(nextPeriod);
                isValidating = false;
            }
        }
    }

    public void SetNextValidateTime() => nextValidateTime = Moment.After(ApiServerSetting.Instance.SessionValidatePeriod);

    /// <summary>For developers: brings the next validation forward, or puts it off.</summary>
    public void CheatNextValidateTimeAfter(int seconds) => nextValidateTime = Moment.After(seconds);

    public void Dispose()
    {
        everyFrame?.Dispose();
        everyFrame = null;
    }

    /// <summary>
    /// A time that comes whatever happens: the frame clock stands still while the device sleeps, and the player may set the device's clock
    /// back.
    /// </summary>
    private readonly record struct Moment(double FrameTime, double DeviceTime)
    {
        public bool HasCome => Stage.Current.Time.RealNow >= FrameTime || ApiServerTime.GetClientUnixTimestampMilliseconds() >= DeviceTime;

        public static Moment After(int seconds) =>
            new(Stage.Current.Time.RealNow + seconds, ApiServerTime.GetClientUnixTimestampMilliseconds() + seconds * 1000.0);
    }
}
