namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>A place for an emoticon: its id, 0 for none, and whether it has its colours.</summary>
[ResourceKey("Slot_Emote_Icon")]
public sealed class SlotEmoticonPresenter : Presenter<int, bool>, IPoolItem
{
    private const float WobbleDegrees = 4;
    private const float WobbleSeconds = 0.14f;

    private readonly Subject<int> onClick = new();
    private Tween wobble;

    [Part]
    private readonly SceneObject emptyImage = null!;

    [Part]
    private readonly ClipOutgameEmoticonPresenter emoticonPresenter = null!;

    [Part]
    private readonly SceneObject selectImage = null!;

    /// <summary>What turns while the place waits for another emoticon.</summary>
    [Part]
    private readonly Area slotAnimator = null!;

    [Part]
    private readonly SlotNotiSetter? badge;

    public int EmoticonId { get; private set; }

    public ReadOnlyReactiveProperty<bool> IsPlaying => emoticonPresenter.IsPlaying;

    /// <summary>Whether it can be touched. Otherwise touches reach what lies behind.</summary>
    public bool RaycastTarget
    {
        get => Object.GetComponent<Panel>() is { TakesPointer: true };
        set
        {
            if (Object.GetComponent<Panel>() is { } ground)
                ground.TakesPointer = value;
        }
    }

    public bool TouchPlay
    {
        get => emoticonPresenter.TouchPlay;
        set => emoticonPresenter.TouchPlay = value;
    }

    public bool PlaySound
    {
        get => emoticonPresenter.PlaySound;
        set => emoticonPresenter.PlaySound = value;
    }

    public bool AutoPlay
    {
        get => emoticonPresenter.AutoPlay;
        set => emoticonPresenter.AutoPlay = value;
    }

    public bool LoopPlay
    {
        get => emoticonPresenter.LoopPlay;
        set => emoticonPresenter.LoopPlay = value;
    }

    public float MinLoopInterval
    {
        get => emoticonPresenter.MinLoopInterval;
        set => emoticonPresenter.MinLoopInterval = value;
    }

    public float MaxLoopInterval
    {
        get => emoticonPresenter.MaxLoopInterval;
        set => emoticonPresenter.MaxLoopInterval = value;
    }

    /// <summary>The id with each touch; 0 from an empty place.</summary>
    public Observable<int> OnClickAsObservable() => onClick;

    /// <summary>Shows that it can be replaced now.</summary>
    public void BeginAnimation()
    {
        wobble.Kill();
        slotAnimator.Turn = -WobbleDegrees;
        wobble = slotAnimator.TurnTo(WobbleDegrees, WobbleSeconds).Eased(Ease.InOutSine).Repeated(swings: true).InRealTime();
    }

    public void EndAnimation()
    {
        wobble.Kill();
        slotAnimator.Turn = 0;
    }

    public void Select() => selectImage.SetActive(true);

    public void Deselect() => selectImage.SetActive(false);

    /// <summary>Marks it as long as the player hasn't heard of it.</summary>
    public void BindBadge(ENotiWithParamType type)
    {
        if (EmoticonId > 0)
            badge?.BindTo(type, EmoticonId).DisposeOnHide(this);
    }

    public void PlayEmotion(bool playSound) => emoticonPresenter.Play(playSound);

    public void StopEmotion() => emoticonPresenter.Stop();

    public void SetGrayScale(bool isGrey) => emoticonPresenter.SetGrayScale(isGrey);

    void IPoolItem.OnGet() { }

    void IPoolItem.OnReturn()
    {
        EndAnimation();
        Deselect();
    }

    protected override void OnSetup(int emoticonId, bool active)
    {
        EmoticonId = emoticonId;
        emptyImage.SetActive(emoticonId == 0);
        if (emoticonId == 0)
            emoticonPresenter.Hide();
        else
            emoticonPresenter.Show(emoticonId, active).HideOnHide(this);
        Object.GetComponent<Button>()?.OnClick.Subscribe(this, static (_, slot) => slot.Touch()).DisposeOnHide(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        onClick.Dispose();
    }

    private void Touch()
    {
        emoticonPresenter.OnClick();
        onClick.OnNext(EmoticonId);
    }
}
