namespace Vorn.Tiel.HostRender;

/// <summary>What the player asks of the battle. The host decides; what it refuses comes back as an error.</summary>
/// <remarks>Before the first wave only greetings, the speed and the ready report are sent.</remarks>
public interface IPlayerCommand
{
    /// <param name="userId">The player, or a bot that this client runs.</param>
    void ReportClientReady(int userId);

    void RequestSummonCard();

    void RequestPowerUp(int cardId);

    /// <summary>Drops a unit on another.</summary>
    /// <param name="source">The cell from which it was dragged.</param>
    /// <param name="target">The cell on which it was dropped.</param>
    void RequestCardAction(int source, int target);

    /// <returns>Whether it was sent.</returns>
    bool RequestSendEmotion(int emotionId);

    /// <returns>Whether it was sent.</returns>
    bool RequestSendDialog(int dialogId);

    void RequestUseTowerSkill(int arg);

    /// <summary>Whether the player at this device plays as this user; nobody does in a replay.</summary>
    bool IsLocalPlayer(int userId);

    void RequestSurrender();

    void RequestUseUsable(int usableIndex, int sn, int arg1, int arg2);

    void RequestCardSkill(int cardId, int toggle, int targetCellIndex);

    void RequestChangeFastMode(int fastMode);
}
