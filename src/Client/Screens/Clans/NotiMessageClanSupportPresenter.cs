namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Cards that a member of the clan has given. It changes while it is shown.</summary>
public interface IClanSupportMessageModel
{
    ReadOnlyReactiveProperty<int> CardId { get; }

    /// <summary>Copies that the player has got so far.</summary>
    ReadOnlyReactiveProperty<int> CardCurCount { get; }

    /// <summary>Copies that the player has asked for.</summary>
    ReadOnlyReactiveProperty<int> CardMaxCount { get; }

    /// <summary>Who has given.</summary>
    ReadOnlyReactiveProperty<string> Nick { get; }

    ReadOnlyReactiveProperty<bool> Pass { get; }
}

/// <summary>A member of the clan has given the player a card.</summary>
[ResourceKey("Noti_Message_Clan_Support")]
public sealed class NotiMessageClanSupportPresenter : Presenter<IClanSupportMessageModel>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly NickNameSetter? nickNameSetter;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly BarImageScaler? supportBarImageScaler;

    /// <summary>Shows when the player has got all.</summary>
    [Part]
    private readonly SceneObject? supportBarImageFullRoot;

    [Part]
    private readonly Label? supportBarText;

    [Part]
    private readonly Button? closeButton;

    protected override void OnSetup(IClanSupportMessageModel model)
    {
        model
            .CardId.Subscribe(cardId => cardImageSetter?.SetCardImage(spriteAssetContainer, tableFacade, cardId, false))
            .DisposeOnHide(this);
        nickNameSetter?.Set(model.Nick, model.Pass, this);
        model
            .CardCurCount.CombineLatest(model.CardMaxCount, static (count, goal) => (count, goal))
            .Subscribe(latest => ShowCount(latest.count, latest.goal))
            .DisposeOnHide(this);
        this.HideBy(closeButton);
    }

    private void ShowCount(int count, int goal)
    {
        if (supportBarImageScaler is not null)
            supportBarImageScaler.Rate = goal > 0 ? (float)count / goal : 1;
        supportBarImageFullRoot.SetActiveIfNotNull(count >= goal);
        supportBarText.SetTextIfNotNull($"{Numerals.Write(count)}/{Numerals.Write(goal)}");
    }
}
