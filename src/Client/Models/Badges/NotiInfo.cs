namespace Vorn.Tiel.Model;

using R3;

/// <summary>A badge that follows a stream of counts. It shows nothing until that has told one.</summary>
public abstract class NotiInfo : ModelBase, INotiInfo
{
    private readonly ReactiveProperty<int> value = new();

    protected NotiInfo(ENotiIconType iconType, Observable<int> counts)
    {
        IconType = iconType;
        counts.Subscribe(count => value.Value = count).AddToModel(this);
        value.AddToModel(this);
    }

    /// <param name="iconType">The look.</param>
    /// <param name="isShown">Counts as one or none.</param>
    protected NotiInfo(ENotiIconType iconType, Observable<bool> isShown)
        : this(iconType, isShown.Select(static shown => shown ? 1 : 0)) { }

    public ENotiIconType IconType { get; }

    public ReadOnlyReactiveProperty<int> Value => value;
}
