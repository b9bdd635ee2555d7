namespace Vorn.Tiel.Effects;

using System;
using R3;
using Vorn.Tiel.Platform;

/// <content>How an effect of the effect system was asked for: what it follows, and what ends it.</content>
public sealed partial class VFXEntity
{
    private VFXRequest request;
    private bool isFollowing;
    private IDisposable? triggers;

    /// <summary>Where it goes when it has ended; none for effects that lie in a model.</summary>
    internal VFXSystem? Home { get; set; }

    internal int AssetId { get; set; }

    /// <summary>By which it was found, if it was.</summary>
    internal string Id => request.Id;

    /// <summary>Whether others say how far it is.</summary>
    public bool IsTimeSet => IsUnderTimeControl || request.Has(VFXPlayerParam.TickTime);

    /// <summary>Whether nobody will end it.</summary>
    private bool IsOnItsOwn => Home != null && request.Holder is null;

    /// <summary>Plays as it is asked to.</summary>
    /// <param name="isFollowing">Whether it goes where its anchor goes.</param>
    internal void Play(in VFXRequest request, bool isFollowing)
    {
        (this.request, this.isFollowing) = (request, isFollowing);
        if (request.Has(VFXPlayerParam.Pivots) && request.Parameter.Pivots is { } pivots)
            Object.GetOrAddComponent<Beam>().Follow(pivots);
        if (request.Has(VFXPlayerParam.AniTrigger) && Object.GetComponentInChildren<Animator>(true) is { } animator)
            triggers = request.Parameter.Trigger?.Subscribe(animator, static (trigger, a) => a.SetTrigger(trigger));
        ShowSwitch();
        request.Holder?.Keep(this);
        Play(request.Target, 1, request.ExtraInfo);
    }

    /// <returns>Whether it still plays.</returns>
    private bool Obey()
    {
        var parameter = request.Parameter;
        if (
            request.Cancellation.IsCancellationRequested
            || (request.Has(VFXPlayerParam.Token) && parameter.Token is { } token && token.CurrentValue != parameter.TokenValue)
        )
        {
            End();
            return false;
        }

        if (isFollowing && request.Anchor is { IsDestroyed: false, IsActive: true })
            request.Place(Transform);

        ShowSwitch();
        if (request.Has(VFXPlayerParam.TickTime) && parameter.TickTime is { } time)
            TickTime(time.CurrentValue);
        return State == EState.Playing;
    }

    private void ShowSwitch()
    {
        if (request.Has(VFXPlayerParam.Switch) && request.Parameter.Switch is { } isOn)
            foreach (var part in SwitchParts)
                part.SetActive(isOn.CurrentValue);
    }

    private void GoBack()
    {
        if (Home is null)
            return;

        Object.SetActive(false);
        triggers?.Dispose();
        var holder = request.Holder;
        (triggers, request) = (null, default);
        Home.Return(this);
        holder?.Forget(this);
    }
}
