namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// Pages of emoticons, one of which is picked to be sent: what there is to pick from, and whether they can be muted here. A choice closes it;
/// what it means is up to those who listen.
/// </summary>
[JoinsParts]
public class EmoticonInputPresenterBase : Presenter<IEmoticonModel, bool>
{
    private readonly Subject<int> onEmoticonClick = new();
    private readonly Subject<bool> onMuteButtonClick = new();
    private int[] emoticonIdList = [];
    private int curPageIndex;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    /// <summary>As many as a page has.</summary>
    [Part]
    private readonly SlotEmoteIcon[] icons = [];

    [Part]
    private readonly Button? muteButton;

    [Part]
    private readonly Button prevButton = null!;

    [Part]
    private readonly Button nextButton = null!;

    public Observable<int> OnEmoticonClick => onEmoticonClick;

    /// <summary>Whether the player wants silence.</summary>
    public Observable<bool> OnMuteButtonClick => onMuteButtonClick;

    private int LastPage => Math.Max(0, (emoticonIdList.Length - 1) / icons.Length);

    protected override void OnSetup(IEmoticonModel model, bool useMuteFunction)
    {
        muteButton.SetActiveIfNotNull(useMuteFunction);
        if (useMuteFunction && muteButton != null)
        {
            // it shows what a tap leads to
            var isMuted = model.Mute;
            muteButton.Object.GetComponent<Image>().SetSprite(spriteAssetContainer, isMuted ? nameof(Icons.Chat) : nameof(Icons.ChatBlock));
            BindChoice(muteButton, onMuteButtonClick, () => !isMuted);
        }

        for (var i = 0; i < icons.Length; i++)
        {
            var place = i;
            BindChoice(icons[i].Object.GetComponent<Button>()!, onEmoticonClick, () => emoticonIdList[curPageIndex * icons.Length + place]);
        }

        prevButton.OnClick.Subscribe(_ => ShowPage(curPageIndex - 1)).DisposeOnHide(this);
        nextButton.OnClick.Subscribe(_ => ShowPage(curPageIndex + 1)).DisposeOnHide(this);
        emoticonIdList = [.. model.EmoticonIdList, .. model.EmoticonIdListWithoutEquip];
        ShowPage(0);
    }

    /// <summary>Lets a button say something and close the picker, even if somebody who listens fails.</summary>
    protected void BindChoice<T>(Button button, Subject<T> choice, Func<T> choose) =>
        button
            .OnClick.Subscribe(_ =>
            {
                try
                {
                    choice.OnNext(choose());
                }
                finally
                {
                    Hide();
                }
            })
            .DisposeOnHide(this);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        onEmoticonClick.Dispose();
        onMuteButtonClick.Dispose();
    }

    private void ShowPage(int page)
    {
        curPageIndex = Math.Clamp(page, 0, LastPage);
        for (var i = 0; i < icons.Length; i++)
        {
            var place = curPageIndex * icons.Length + i;
            if (place < emoticonIdList.Length)
                icons[i].Show(emoticonIdList[place]).HideOnHide(this);
            else
                icons[i].Hide();
        }

        prevButton.SetActiveIfNotNull(curPageIndex > 0);
        nextButton.SetActiveIfNotNull(curPageIndex < LastPage);
    }
}
