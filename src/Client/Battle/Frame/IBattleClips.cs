namespace Vorn.Tiel.HostRender;

using R3;
using Vorn.Tiel.Host.Enum;

/// <summary>What is shown over a battle that has to wait.</summary>
public interface IBattleClips
{
    /// <summary>News of the host comes late, or in time again.</summary>
    void ShowPacketDelay(bool show);

    /// <summary>The host still waits for players. The clip goes when the state says so.</summary>
    void ShowWaitingStart(ReadOnlyReactiveProperty<GameState> hostState);
}
