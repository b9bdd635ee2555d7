namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>Nine points, six of them spent.</summary>
internal static class MasterySamples
{
    [Sample("mastery")]
    public static Task Window(Context services) =>
        services.Open<WindowMasteryPresenter>(window =>
            window.Show(
                new Masteries(services.TryResolve<TableFacade>()!),
                new CardInfo(21001, 7, 0, false),
                [new(14015, 9, 0, false), new(12009, 11, 0, false), new(15003, 10, 0, true), new CardInfo(13018, 8, 0, false)]
            )
        );

    [Sample("mastery-info")]
    public static Task Info(Context services) =>
        services.Open<WindowMasteryInfoPresenter>(window =>
            window.Show(new Masteries(services.TryResolve<TableFacade>()!).MasteryAccessor.GetMasteries(), true)
        );

    private sealed class Masteries : IMasteryPresenterModel
    {
        public Masteries(TableFacade tables)
        {
            MasteryAccessor = new PresetModel.MasteryInfo(tables, new DirtyFlag());
            MasteryAccessor.SetMasteries([(1, 2), (3, 1), (5, 1), (8, 2)], 9);
        }

        public ReadOnlyReactiveProperty<int> UserExp { get; } = new ReactiveProperty<int>(420);

        public ReadOnlyReactiveProperty<int> MaxMasteryPoint { get; } = new ReactiveProperty<int>(9);

        public IMasteryAccessor MasteryAccessor { get; }

        public TextSetter.Setter TitleSetter { get; } = TextSetter.FromFormat("mastery_title", 1);

        public bool IgnoreTutorial => true;

        public bool ShowOnlyUntilMaxPointLine => false;

        public void RequestSync() { }
    }
}
