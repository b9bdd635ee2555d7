namespace Vorn.Tiel.Model;

using R3;
using Vorn.Tiel.Texts;

/// <summary>The masteries of the deck that the player has chosen now.</summary>
public sealed class UserMasteryPresenterModel(IPresetModel presetModel, IUserInfo userInfo) : IMasteryPresenterModel
{
    public ReadOnlyReactiveProperty<int> UserExp => userInfo.Exp;

    public ReadOnlyReactiveProperty<int> MaxMasteryPoint => userInfo.MasteryPoint;

    public IMasteryAccessor? MasteryAccessor { get; } = presetModel.GetMasteryAccessor(presetModel.SelectDeckId.CurrentValue);

    public TextSetter.Setter TitleSetter { get; } = TextSetter.FromFormat("mastery_title", presetModel.SelectDeckId.CurrentValue);

    public bool IgnoreTutorial => false;

    public bool ShowOnlyUntilMaxPointLine => false;

    public void RequestSync() => presetModel.RequestSync().FireAndForget();
}
