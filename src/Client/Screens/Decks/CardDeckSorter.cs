namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using static Vorn.Tiel.Model.CardInfoExtension;

/// <summary>The order in which the player wants to see cards: what counts, and whether high or low comes first.</summary>
[JoinsParts]
public sealed class CardDeckSorter : Component
{
    private readonly ReactiveProperty<ESortType> sortType = new();

    [Part]
    private readonly Toggle? gradeToggle;

    [Part]
    private readonly Toggle? levelToggle;

    [Part]
    private readonly Toggle? arenaToggle;

    /// <summary>On, the highest grade comes first. The other two are the same for their keys.</summary>
    [Part]
    private readonly Toggle? gradeSortToggle;

    [Part]
    private readonly Toggle? levelSortToggle;

    [Part]
    private readonly Toggle? arenaSortToggle;

    public ReadOnlyReactiveProperty<ESortType> SortType => sortType;

    public void SetSort(ESortType type)
    {
        var (key, direction) = type switch
        {
            ESortType.LowGrade or ESortType.HighGrade => (gradeToggle, gradeSortToggle),
            ESortType.LowLevel or ESortType.HighLevel => (levelToggle, levelSortToggle),
            ESortType.LowArena or ESortType.HighArena => (arenaToggle, arenaSortToggle),
            _ => default,
        };
        key?.IsOn = true;
        direction?.IsOn = type is ESortType.HighGrade or ESortType.HighLevel or ESortType.HighArena;
        sortType.Value = type;
    }

    /// <summary>Where all cards have the same level, nobody orders them by it.</summary>
    public void SetLevelActive(bool isActive) => levelToggle.SetActiveIfNotNull(isActive);

    protected override void OnWake()
    {
        Follow(gradeToggle, gradeSortToggle, ESortType.LowGrade, ESortType.HighGrade);
        Follow(levelToggle, levelSortToggle, ESortType.LowLevel, ESortType.HighLevel);
        Follow(arenaToggle, arenaSortToggle, ESortType.LowArena, ESortType.HighArena);
    }

    protected override void OnDestroy() => sortType.Dispose();

    /// <summary>A key begins with low first.</summary>
    private void Follow(Toggle? key, Toggle? direction, ESortType low, ESortType high)
    {
        direction?.OnChange.Subscribe(isHigh => sortType.Value = isHigh ? high : low);
        key?.OnChange.Where(static isOn => isOn)
            .Subscribe(_ =>
            {
                sortType.Value = low;
                direction?.IsOn = false;
            });
    }
}
