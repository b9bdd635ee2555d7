namespace Vorn.Tiel.Model;

using R3;

/// <summary>Tells of challenges until the player looks at them for the first time.</summary>
public interface IChallengeContentNoti
{
    ReadOnlyReactiveProperty<bool> Noti { get; }
}
