namespace Vorn.Tiel.Model;

using System.Linq;
using R3;

/// <summary>What badges have in common.</summary>
internal static class BadgeStreams
{
    public static Observable<int> Nothing { get; } = Observable.Return(0);

    /// <summary>At once, and whenever the source tells.</summary>
    public static Observable<Unit> Now(this Observable<Unit> source) => Observable.Defer(() => source.Prepend(Unit.Default));

    public static Observable<bool> Not(this Observable<bool> source) => source.Select(static value => !value);

    public static Observable<bool> And(this Observable<bool> source, Observable<bool> other) =>
        source.CombineLatest(other, static (a, b) => a && b);

    /// <summary>Whether the list has the id, at once and whenever its count changes.</summary>
    public static Observable<bool> ObserveContains(this IReadOnlyReactiveList<int> ids, int id) =>
        ids.ObserveCount(true).Select(_ => ids.Contains(id));

    /// <summary>Whether new players are through with their lessons; a game without lessons has only such players.</summary>
    public static Observable<bool> IsComplete(this ITutorialModel? tutorialModel) =>
        tutorialModel?.MainTutorialStep.Select(static step => step == EMainTutorialStep.CompleteAll) ?? Observable.Return(true);

    /// <summary>Nothing as long as new players have their lessons before them.</summary>
    public static Observable<int> AfterTutorial(this Observable<int> counts, ITutorialModel? tutorialModel) =>
        counts.CombineLatest(tutorialModel.IsComplete(), static (count, isComplete) => isComplete ? count : 0);

    /// <inheritdoc cref="AfterTutorial(Observable{int}, ITutorialModel?)"/>
    public static Observable<int> AfterTutorial(this Observable<bool> isShown, ITutorialModel? tutorialModel) =>
        isShown.Select(static shown => shown ? 1 : 0).AfterTutorial(tutorialModel);

    /// <summary>Says nothing as long as new players have their lessons before them: what was shown stays.</summary>
    public static Observable<int> OnceTutorialIsOver(this Observable<bool> isShown, ITutorialModel? tutorialModel) =>
        isShown
            .CombineLatest(tutorialModel.IsComplete(), static (shown, isComplete) => (shown, isComplete))
            .Where(static latest => latest.isComplete)
            .Select(static latest => latest.shown ? 1 : 0);
}
