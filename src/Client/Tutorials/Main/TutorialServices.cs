namespace Vorn.Tiel.Tutorials;

using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <summary>What the stages of the first lessons work with.</summary>
public sealed record TutorialServices(
    ITutorialModel Model,
    TutorialUtility Utility,
    TutorialConfig Config,
    IScreenLock ScreenLock,
    SceneProcessor Scenes,
    SceneParameterHolderModel SceneParameters,
    ServerResponseMap Records,
    ICurrentLanguageTableAccessor Texts,
    IGameEventLogger? EventLogger = null
);
