namespace Vorn.Tiel.Model;

using R3;

/// <summary>Which page of the main screen shows, and who wants another one.</summary>
public interface INavigationOutGameModel
{
    /// <summary>The page to show first.</summary>
    ENavigationType DefaultNavigationType { get; }

    void RequestSelect(ENavigationType type);

    /// <summary>Some push into it: the page turns, and whoever asked goes on there even if it shows already.</summary>
    Subject<ENavigationType> OnRequestSelect { get; }

    /// <summary>Somebody wants the page that shows already: it goes back to its beginning.</summary>
    Observable<ENavigationType> OnRequestSelectAgain { get; }

    /// <summary>The pages begin to move.</summary>
    void SetStartChangeType(ENavigationType type);

    Observable<ENavigationType> OnStartSelect { get; }

    /// <summary>The page has arrived.</summary>
    void SetSelectType(ENavigationType type);

    ReadOnlyReactiveProperty<ENavigationType> SelectedType { get; }
}

/// <inheritdoc cref="INavigationOutGameModel"/>
public sealed class NavigationOutGameModel(ENavigationType defaultNavigationType) : ModelBase, INavigationOutGameModel
{
    private readonly Subject<ENavigationType> onRequestRequestSelect = new();
    private readonly Subject<ENavigationType> onRequestRequestSelectAgain = new();
    private readonly Subject<ENavigationType> onStartSelect = new();
    private readonly ReactiveProperty<ENavigationType> selectedType = new(ENavigationType.Undefined);

    /// <summary>Where the pages move to, if they move.</summary>
    private ENavigationType next = ENavigationType.Undefined;

    public ENavigationType DefaultNavigationType => defaultNavigationType;

    public Subject<ENavigationType> OnRequestSelect => onRequestRequestSelect;

    public Observable<ENavigationType> OnRequestSelectAgain => onRequestRequestSelectAgain;

    public Observable<ENavigationType> OnStartSelect => onStartSelect;

    public ReadOnlyReactiveProperty<ENavigationType> SelectedType => selectedType;

    /// <summary>Whoever has just sent the pages away wants them back, not to their beginning.</summary>
    public void RequestSelect(ENavigationType type)
    {
        var isThere = type == selectedType.Value && type == next;
        next = type;
        (isThere ? onRequestRequestSelectAgain : onRequestRequestSelect).OnNext(type);
    }

    public void SetStartChangeType(ENavigationType type)
    {
        next = type;
        onStartSelect.OnNext(type);
    }

    public void SetSelectType(ENavigationType type)
    {
        next = type;
        selectedType.Value = type;
    }

    protected override void OnDispose()
    {
        onRequestRequestSelect.Dispose();
        onRequestRequestSelectAgain.Dispose();
        onStartSelect.Dispose();
        selectedType.Dispose();
    }
}
