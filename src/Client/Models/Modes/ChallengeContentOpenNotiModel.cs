namespace Vorn.Tiel.Model;

using R3;

/// <inheritdoc cref="IChallengeContentNoti"/>
public sealed class ChallengeContentOpenNotiModel : ModelBase, IChallengeContentNoti
{
    public ChallengeContentOpenNotiModel(
        ServerCacheModel serverCacheModel,
        IChallengeContentOpen contentOpen,
        INavigationOutGameModel navigationModel
    )
    {
        var cache = serverCacheModel.ContentOpen;
        navigationModel
            .SelectedType.Where(page => page == ENavigationType.Challenge && contentOpen.Opened.CurrentValue)
            .Subscribe(_ => cache.Set(true))
            .AddToModel(this);
        Noti = contentOpen
            .Opened.CombineLatest(cache.ConfirmChallengeContentOpen, static (isOpen, isConfirmed) => isOpen && !isConfirmed)
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);
    }

    public ReadOnlyReactiveProperty<bool> Noti { get; }
}
