namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.FX;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Text;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <inheritdoc cref="IObtainResourceManager"/>
public sealed class ObtainResourceManager : IObtainResourceManager, IDisposable
{
    private const float SignSize = 84;
    private const float TextWidth = 320;
    private const float TextHeight = 80;

    /// <summary>Seconds in which signs gather where they came from.</summary>
    private const float ShortestFlight = 0.2f;

    /// <summary>Slapped on, then it rises and is gone before anybody misses what lies below.</summary>
    private static readonly Movement Tell = new(
        1.5f,
        static t =>
            Movement.Enter.At(MathF.Min(1, t / 0.2f)) with
            {
                Up = 110 * Ease.InOutSine.At(MathF.Max(0, t - 0.4f) / 0.6f),
                Alpha = MathF.Min(MathF.Min(1, t * 30), (1 - t) / 0.15f),
            }
    );

    private readonly UIRoot root;
    private readonly ObtainResourceSetting setting;
    private readonly IDisposable? pageTurns;
    private readonly List<ObtainHandler> obtainHandlers = [];
    private readonly List<(EObtainResourceType Type, int Count, Vector2 At)> obtainValueList = [];
    private readonly List<SceneObject> obtainValueInstances = [];

    /// <summary>How often texts were taken away: those that would follow don't come any more.</summary>
    private int clearings;

    /// <param name="root">Where the flying signs are drawn.</param>
    /// <param name="pages">What was won on one of them isn't told on the next.</param>
    public ObtainResourceManager(UIRoot root, ObtainResourceSetting setting, INavigationOutGameModel? pages = null)
    {
        (this.root, this.setting) = (root, setting);
        pageTurns = pages?.OnStartSelect.Subscribe(this, static (_, manager) => manager.ClearTexts());
    }

    public IObtainHandler CreateHandler(IObtainer obtainer)
    {
        if (GetHandler(obtainer.ObtainerType) is { } known)
        {
            Log.Error($"-76185|이미 등록된 ObtainerType({obtainer.ObtainerType})");
            return known;
        }

        var handler = new ObtainHandler(obtainer);
        handler.OnDisposeAsObservable().Subscribe(_ => RemoveHandler(handler));
        obtainHandlers.Add(handler);
        return handler;
    }

    public void RemoveHandler(IObtainHandler handler)
    {
        if (handler is ObtainHandler known)
            obtainHandlers.Remove(known);
    }

    public IObtainHandler? GetHandler(EObtainerType type) => obtainHandlers.Find(handler => handler.ObtainerType == type);

    public IDisposable? Lock(EObtainerType obtainerType)
    {
        obtainValueList.Clear();
        return Find(obtainerType)?.Lock();
    }

    public IDisposable? LockWhile(EObtainerType obtainerType, float sec)
    {
        obtainValueList.Clear();
        return Find(obtainerType)?.LockWhile(sec);
    }

    public void Unlock(EObtainerType obtainerType) => Find(obtainerType)?.Unlock();

    public async Task Emit(
        EObtainResourceType obtainResourceType,
        EObtainerType obtainerType,
        Transform emitter,
        int count,
        bool wait,
        Action<SceneObject>? onInstantiate
    )
    {
        if (!emitter.IsAlive())
            return;

        if (Find(obtainerType) is not { } handler)
        {
            Log.Error($"-76187|Not found Handler ({obtainerType})");
            return;
        }

        var from = MiddleOf(emitter);
        var to = emitter.Object.GetComponentInParent<WholePage>() is null ? MiddleOf(handler.Target) : from; // counted where it was taken
        var value = (obtainResourceType, count, from);
        obtainValueList.Add(value);
        try
        {
            await Fly(obtainResourceType, handler, from, to, count, wait, onInstantiate);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            handler.Unlock();
        }
        finally
        {
            obtainValueList.Remove(value); // whoever tells it has begun to when it set out
        }
    }

    public async Task ShowObtainText()
    {
        var before = clearings;
        var values = obtainValueList.OrderBy(static value => value.Type).ToArray();
        foreach (var (index, (type, count, at)) in values.Index())
        {
            // each follows below the one before: all rise, and none catches up with another
            if (Place("value", at - new Vector2(0, TextHeight * (values.Length - 1 - index)), TextWidth) is not { } text)
                continue;

            obtainValueInstances.Add(text);
            KeepInside(text.Area);
            text.AddComponent(
                new Label
                {
                    Text = count < 0 ? "" : CanvasExtensions.ToStringCount(count, EIntToStringFormat.PlusNumber),
                    Face = Face.Loud,
                    Size = 56,
                    Edge = 9,
                    Ink = SkiaSharp.SKColors.White,
                    Icon = Platform.Look.Icons.Find(setting.GetInfo(type)?.assetReference ?? ""),
                }
            );
            text.Area.Play(Tell);
            await Wait(0.5f);
            if (clearings != before)
                return;
        }

        await Wait(2);
        if (clearings == before)
            ClearTexts();
    }

    public void Dispose()
    {
        pageTurns?.Dispose();
        ClearTexts();
        while (obtainHandlers.Count > 0)
            obtainHandlers[0].Dispose();
    }

    private static Vector2 MiddleOf(Transform part)
    {
        var r = ((Area)part).CanvasRect;
        return new Vector2(r.MidX, r.MidY);
    }

    private static Task Wait(float seconds) => Task.Delay(TimeSpan.FromSeconds(seconds), Stage.Current.TimeProvider);

    private static float Between(float least, float most) => least + Random.Shared.NextSingle() * (most - least);

    private IObtainHandler? Find(EObtainerType type)
    {
        var handler = GetHandler(type);
        if (handler is null)
            Log.Error($"-76186|({type}) 으로 등록된 Handler가 없다.");
        return handler;
    }

    /// <summary>A burst of signs, each of which then finds its own way. The first to arrive lets the counter go on.</summary>
    private async Task Fly(
        EObtainResourceType type,
        IObtainHandler handler,
        Vector2 from,
        Vector2 to,
        int count,
        bool wait,
        Action<SceneObject>? onInstantiate
    )
    {
        var info = setting.GetInfo(type) ?? throw new InvalidOperationException($"Nothing says how {type} flies.");
        var signs = setting.GetInstantiateCount(type, count);
        var seconds = MathF.Max(ShortestFlight, Vector2.Distance(from, to) / (info.selfVelocity ? info.velocity : setting.velocity));
        if (info.soundId.Length > 0)
            CommonSFXDefines.Play(info.soundId);

        var arrival = new TaskCompletionSource();
        for (var i = 0; i < signs; i++)
        {
            if (Place("sign", from) is not { } sign)
                break;

            sign.AddComponent(new Image { Sprite = SpriteAtlas.Signs.GetSprite(info.assetReference) });
            onInstantiate?.Invoke(sign);
            sign.Area.Scale = Between(info.minScale, info.maxScale);
            var reach = Between(info.minEmitRange, info.maxEmitRange) / 2;
            var start = sign.Area.Offset;
            var aside = start + new Vector2(Between(-reach, reach), Between(-reach, reach));
            sign.Area.SlideTo(aside, Between(setting.minEmitDuration, setting.maxEmitDuration))
                .InRealTime()
                .Then(sign.Area.SlideTo(start + to - from, seconds).InRealTime())
                .OnComplete(() => Arrive(sign, handler, arrival))
                .OnKill(() => arrival.TrySetResult());
            await Wait(setting.instantiateDelay);
        }

        if (signs < 1)
            Arrive(null, handler, arrival);
        if (wait)
            await arrival.Task;
    }

    private static void Arrive(SceneObject? sign, IObtainHandler handler, TaskCompletionSource arrival)
    {
        sign?.Destroy();
        if (arrival.Task.IsCompleted)
            return;

        handler.Unlock();
        handler.Update(); // before whoever waits for it lets go of the counter
        arrival.TrySetResult();
    }

    /// <summary>Something with its middle at a point of the canvas; none when the scene is over.</summary>
    private SceneObject? Place(string name, Vector2 at, float width = SignSize)
    {
        if (root.RootUITransform is not Area canvas || !canvas.IsAlive())
            return null;

        var made = SceneObject.OnCanvas(name, canvas);
        (made.Area.Width, made.Area.Height, made.Area.Floats) = (width, SignSize, true);
        made.Area.Align = Vector2.Zero;
        made.Area.Offset = canvas.FromCorner(at) - new Vector2(width, SignSize) / 2;
        return made;
    }

    /// <summary>What was won in the first column of a page is told beside the edge of the screen, not across it.</summary>
    private static void KeepInside(Area text)
    {
        var most = ((Area)text.Parent!).Room.Width - TextWidth;
        text.Offset = text.Offset with { X = Math.Clamp(text.Offset.X, 0, Math.Max(0, most)) };
    }

    private void ClearTexts()
    {
        clearings++;
        obtainValueList.Clear();
        foreach (var text in obtainValueInstances.Where(static text => !text.IsDestroyed))
            text.Destroy();
        obtainValueInstances.Clear();
    }
}
