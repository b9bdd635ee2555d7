namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;

/// <summary>What the player may be called back for.</summary>
public interface IPushOptionController
{
    /// <summary>Anything at all.</summary>
    ReadOnlyReactiveProperty<bool> EnablePush { get; }
    ReadOnlyReactiveProperty<bool> NightPush { get; }

    /// <summary>Any of the four kinds below.</summary>
    ReadOnlyReactiveProperty<bool> GamePush { get; }
    ReadOnlyReactiveProperty<bool> GameSeasonPush { get; }
    ReadOnlyReactiveProperty<bool> GameChallengePush { get; }
    ReadOnlyReactiveProperty<bool> GameGiftPush { get; }
    ReadOnlyReactiveProperty<bool> GameVictoryBoxPush { get; }

    Task ChangeEnablePush(bool on);
    Task ChangeNightPush(bool on);
    void ChangeGamePush(bool on);
    void ChangeGameSeasonPush(bool on);
    void ChangeGameChallengePush(bool on);
    void ChangeGameGiftPush(bool on);
    void ChangeGameVictoryBoxPush(bool on);

    /// <summary>Lets the player's other devices know.</summary>
    void RequestSaveToServer();
}
