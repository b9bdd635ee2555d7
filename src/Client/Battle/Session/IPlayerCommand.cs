namespace Vorn.Tiel.HostRender;

using global::System;

/// <summary>What the player asks of the battle. The host decides; what it refuses comes back as an error.</summary>
/// <remarks>
/// Before the first wave only greetings, the speed and the ready report are sent. <see cref="WhenTaken"/> waits for it.
/// </remarks>
public interface IPlayerCommand
{
    /// <param name="userId">The player, or a bot that this client runs.</param>
    void ReportClientReady(int userId);

    /// <summary>Lets a deed wait until requests are taken: it is done at once, or when the first wave begins.</summary>
    /// <param name="deed">Decides whether it is still possible, shows what will come of it, and asks for it.</param>
    void WhenTaken(Action deed);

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
