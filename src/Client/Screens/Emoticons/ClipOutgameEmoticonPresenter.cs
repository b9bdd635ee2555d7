namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Table;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>An emoticon in a menu, by its id: a still picture that plays when it is touched, from time to time or at once. One that isn't active is grey.</summary>
[JoinsParts("stack")]
public sealed class ClipOutgameEmoticonPresenter : Presenter<int, bool>
{
    private readonly ReactiveProperty<bool> isPlaying = new();
    private int emoticonId;
    private bool isActivated;
    private Tween untilNext;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly Image idleImage = null!;

    [Part]
    private readonly ClipEmoticonPresenter clipEmoticonPresenter = null!;

    public ReadOnlyReactiveProperty<bool> IsPlaying => isPlaying;

    /// <summary>Whether it plays as soon as it is shown.</summary>
    public bool AutoPlay { get; set; }

    public bool PlaySound { get; set; }

    /// <summary>Whether it plays when it is touched.</summary>
    public bool TouchPlay { get; set; } = true;

    /// <summary>Whether it plays again and again, with breaks of chance between the two intervals, in seconds.</summary>
    public bool LoopPlay
    {
        get;
        set
        {
            field = value;
            PlayLater();
        }
    }

    public float MinLoopInterval { get; set; } = 5;

    public float MaxLoopInterval { get; set; } = 10;

    public void Play(bool playSound)
    {
        if (!IsShow || isPlaying.Value)
            return;

        clipEmoticonPresenter.Show(emoticonId, FXExtraInfo.None, playSound);
        isPlaying.Value = clipEmoticonPresenter.IsShow;
        idleImage.SetActive(!isPlaying.Value);
    }

    public void Stop() => clipEmoticonPresenter.Hide();

    /// <summary>Does what a touch does.</summary>
    public void OnClick()
    {
        if (TouchPlay && isActivated)
            Play(PlaySound);
    }

    public void SetGrayScale(bool isGrey) => idleImage.IsGrey = isGrey;

    protected override void OnSetup(int emoticonId, bool active)
    {
        if (tableFacade.GetTable<TableEmote>().GetValue(emoticonId, false) is not { } row)
        {
            Log.Error($"76337|Invalid emoticon id ({emoticonId})");
            return;
        }

        clipEmoticonPresenter.Hide();
        clipEmoticonPresenter.OnHideAsObservable().Subscribe(this, static (_, player) => player.Rest()).DisposeOnHide(this);
        Object.GetComponent<Button>()?.OnClick.Subscribe(this, static (_, player) => player.OnClick()).DisposeOnHide(this);
        idleImage.SetSprite(spriteAssetContainer, row.rid_icon);
        SetGrayScale(!active);
        (this.emoticonId, isActivated) = (emoticonId, active);
        if (AutoPlay)
            Play(PlaySound);
        PlayLater();
    }

    protected override void OnHide()
    {
        base.OnHide();
        Stop();
        untilNext.Kill();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        isPlaying.Dispose();
    }

    private void Rest()
    {
        idleImage.SetActive(true);
        isPlaying.Value = false;
    }

    private void PlayLater()
    {
        untilNext.Kill();
        if (!LoopPlay || !IsShow)
            return;

        var seconds = MinLoopInterval + (MaxLoopInterval - MinLoopInterval) * Random.Shared.NextSingle();
        untilNext = Tween
            .Wait(seconds)
            .InRealTime()
            .EndingWith(this)
            .OnComplete(() =>
            {
                Play(PlaySound);
                PlayLater();
            });
    }
}
