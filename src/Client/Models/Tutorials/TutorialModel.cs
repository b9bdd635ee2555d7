namespace Vorn.Tiel.Model;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="ITutorialModel"/>
public sealed class TutorialModel : ModelBase, ITutorialModel
{
    private readonly ReactiveProperty<bool> isLoaded = new();
    private readonly ReactiveProperty<EMainTutorialStep> mainTutorialStep = new();
    private readonly ReactiveProperty<EMasteryTutorialStep> masteryTutorialStep = new();
    private readonly ReactiveProperty<EDorozPassTutorialStep> dorozpassTutorialStep = new();
    private readonly ReactiveProperty<ECardLevelUpTutorialStep> cardLevelUpTutorialStep = new();
    private readonly ReactiveProperty<ELeagueTutorialStep> leagueTutorialStep = new();

    public TutorialModel(ServerResponseMap serverResponseMap)
    {
        MainCombatCount = mainTutorialStep
            .Select(TutorialStepUtility.GetMainTutorialStepToBattleCount)
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);
        var content = serverResponseMap.Get<RMContent>();
        serverResponseMap
            .OnInitComplete.Where(static isComplete => isComplete)
            .Subscribe(_ =>
            {
                Bind(content, EContentKey.tutorial_main, step => mainTutorialStep.Value = (EMainTutorialStep)step);
                Bind(content, EContentKey.tutorial_mastery, step => masteryTutorialStep.Value = (EMasteryTutorialStep)step);
                Bind(content, EContentKey.tutorial_dorozpass, step => dorozpassTutorialStep.Value = (EDorozPassTutorialStep)step);
                Bind(content, EContentKey.tutorial_card_lv_up, step => cardLevelUpTutorialStep.Value = (ECardLevelUpTutorialStep)step);
                Bind(content, EContentKey.tutorial_league, step => leagueTutorialStep.Value = (ELeagueTutorialStep)step);
                isLoaded.Value = true;
            })
            .AddToModel(this);
    }

    public ReadOnlyReactiveProperty<bool> IsLoaded => isLoaded;

    public ReadOnlyReactiveProperty<EMainTutorialStep> MainTutorialStep => mainTutorialStep;

    public ReadOnlyReactiveProperty<EMasteryTutorialStep> MasteryTutorialStep => masteryTutorialStep;

    public ReadOnlyReactiveProperty<EDorozPassTutorialStep> DorozPassTutorialStep => dorozpassTutorialStep;

    public ReadOnlyReactiveProperty<ECardLevelUpTutorialStep> CardLevelUpTutorialStep => cardLevelUpTutorialStep;

    public ReadOnlyReactiveProperty<ELeagueTutorialStep> LeagueTutorialStep => leagueTutorialStep;

    public ReadOnlyReactiveProperty<int> MainCombatCount { get; }

    public bool SkipBattleButtonTemporary { get; set; }

    public Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(EMainTutorialStep step) =>
        RequestSave(EContentKey.tutorial_main, (int)step);

    public Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(EMasteryTutorialStep step) =>
        RequestSave(EContentKey.tutorial_mastery, (int)step);

    public Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(EDorozPassTutorialStep step) =>
        RequestSave(EContentKey.tutorial_dorozpass, (int)step);

    public Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(ECardLevelUpTutorialStep step) =>
        RequestSave(EContentKey.tutorial_card_lv_up, (int)step);

    public Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(ELeagueTutorialStep step) =>
        RequestSave(EContentKey.tutorial_league, (int)step);

    public bool GetIsComplete(ETutorialType type) =>
        type switch
        {
            ETutorialType.Main => TutorialStepUtility.IsComplete(mainTutorialStep.Value),
            ETutorialType.CardLevelUp => TutorialStepUtility.IsComplete(cardLevelUpTutorialStep.Value),
            ETutorialType.Mastery => TutorialStepUtility.IsComplete(masteryTutorialStep.Value),
            ETutorialType.DorozPass => TutorialStepUtility.IsComplete(dorozpassTutorialStep.Value),
            ETutorialType.League => TutorialStepUtility.IsComplete(leagueTutorialStep.Value),
            _ => false,
        };

    private static async Task<(JsonData? Response, ObtainItemList? Obtained)> RequestSave(EContentKey contentKey, int stepId)
    {
        Log.Info($"[Tutorial] Save Tutorial Step {contentKey} - {stepId}");
        var request = new RequestUserSetContentStep(contentKey, stepId);
        if (HttpManager.Instance.HasEnded || !await request.RequestDone())
            throw HttpManager.Instance.HasEnded
                ? new OperationCanceledException()
                : new InvalidOperationException($"[Tutorial] 튜토리얼 스탭을 갱신하는데 실패함. {contentKey} {stepId}");

        return (request.Data, request.GetExtraData<ExtraDataObtainItemList>("nklist_obtain"));
    }

    /// <summary>A row that the server sends anew is another object, so additions are followed, too.</summary>
    private void Bind(RMContent content, EContentKey key, Action<int> set)
    {
        var name = key.ToString();
        if (content.Container.TryGetValue(name, out var row))
            row.Step.Subscribe(set).AddToModel(this);
        content
            .Container.OnAdd.Where(added => added.Key == name)
            .Subscribe(added => added.Value.Step.Subscribe(set).AddToModel(this))
            .AddToModel(this);
    }
}
