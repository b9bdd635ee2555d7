namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Feelings and phrases to choose from in a battle. A choice closes it.</summary>
[ResourceKey("Window_InGame_Emoticon")]
public sealed class WindowInGameEmoticonPresenter : Presenter<IReadOnlyList<int>, bool>
{
    private readonly Subject<int> onEmoticonClick = new();
    private readonly Subject<int> onDialogClick = new();
    private readonly Subject<bool> onMuteButtonClick = new();

    [Part]
    private readonly EmoteButton[] emoticons = [];

    [Part]
    private readonly Button[] dialogButtons = [];

    [Part]
    private readonly Button muteButton = null!;

    [Part]
    private readonly TextSetter muteText = null!;

    public Observable<int> OnEmoticonClick => onEmoticonClick;

    /// <summary>Phrases from 1 on.</summary>
    public Observable<int> OnDialogClick => onDialogClick;

    /// <summary>Whether the player wants silence.</summary>
    public Observable<bool> OnMuteButtonClick => onMuteButtonClick;

    protected override void OnSetup(IReadOnlyList<int> emoticonIds, bool isMuted)
    {
        for (int i = 0; i < emoticons.Length; i++)
        {
            int id = i < emoticonIds.Count ? emoticonIds[i] : 0;
            emoticons[i].Button.Object.SetActive(id > 0);
            emoticons[i].Face.Id = id;
            Bind(emoticons[i].Button, onEmoticonClick, id);
        }

        for (int i = 0; i < dialogButtons.Length; i++)
        {
            TextSetter.FromSid(EmoticonUtility.GetDialogSid(i + 1))(dialogButtons[i].Object.GetOrAddComponent<TextSetter>());
            Bind(dialogButtons[i], onDialogClick, i + 1);
        }

        muteText.SetText(isMuted ? "text_emote_unmute_btn" : "text_emote_mute_btn");
        Bind(muteButton, onMuteButtonClick, !isMuted);
    }

    private void Bind<T>(Button button, Subject<T> choice, T chosen) =>
        button
            .OnClick.Subscribe(_ =>
            {
                choice.OnNext(chosen);
                Hide();
            })
            .DisposeOnHide(this);

    /// <summary>One of the feelings.</summary>
    public sealed class EmoteButton
    {
        [Part]
        private readonly Button button = null!;

        [Part]
        private readonly EmoteView face = null!;

        public Button Button => button;

        public EmoteView Face => face;
    }
}
