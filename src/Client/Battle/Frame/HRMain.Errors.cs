namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>What an error of the battle means for it.</summary>
public sealed partial class HRMain
{
    /// <summary>The server has no such battle any more.</summary>
    private const int NoSuchBattle = -10304;

    // Hosts of other servers say so with these.
    private const int HostNotExist = -75168;
    private const int HostTimeOut = -75238;
    private const int HostConnectTimeOut = -75241;
    private const int HostClosed = -75313;
    private const int HostClosedWithError = -75314;

    private const int TervoSkillFailed = -75161;

    private bool canReconnect = true;

    [Inject]
    private IErrorCodeHandler? errorCodeHandler; // none where nobody is logged in

    [Inject]
    private IShutDownStateModel shutDownStateModel = null!;

    [Inject]
    private ISystemMessage systemMessage = null!;

    [Inject]
    private TableFacade tableFacade = null!;

    /// <summary>Whether the battle has ended without this player.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Whether a lost battle may be joined again. Once it may not, it never will.</summary>
    public bool CanReconnect() => canReconnect && shutDownStateModel is not { IsShutDown.CurrentValue: true };

    private void HandleError(int errorCode)
    {
        HrLogger.d($"HRMain Handle Error - code:{errorCode}");
        if (errorCodeHandler?.IsFatal(errorCode) == true)
        {
            HrLogger.d($"[RCH] Fatal Error ({errorCode}) - CanReconnect = false");
            canReconnect = false;
        }

        switch (errorCode)
        {
            case NoSuchBattle:
            case HostNotExist:
            case HostTimeOut:
            case HostConnectTimeOut:
            case HostClosed:
            case HostClosedWithError:
                (IsOver, canReconnect) = (true, false);
                break;
            case TervoSkillFailed:
                systemMessage.ShowMessage("ingame_insufficient_board_msg");
                break;
            case BaseGameRule.NoEffect:
                systemMessage.ShowMessage("ingame_no_effect_msg");
                break;
        }
    }

    /// <summary>Only if the host still waits a while later.</summary>
    private async Task ShowWaitingClip()
    {
        var delay = tableFacade.GetIntValueOrDefault("connection_delay_marking_tick", 0);
        await Task.Delay(TimeSpan.FromMilliseconds(delay), Stage.TimeProvider);
        if (hostState.Value == GameState.Waiting && !Disconnected.CurrentValue && !IsDestroyed)
            clips.ShowWaitingStart(hostState);
    }
}
