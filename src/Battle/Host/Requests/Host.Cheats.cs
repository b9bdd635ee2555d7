namespace Vorn.Tiel.Host.Host;

using System;
using Vorn.CommonData.Enum;

/// <summary>What developers and tutorials may ask of a battle.</summary>
public sealed partial class Host
{
    /// <returns>Whether it was such a request, applied or not.</returns>
    private bool ProcessCheat(RequestMessage request) =>
        request.Type is >= HostMsgType.RequestCheatCombineProj and <= HostMsgType.RequestCheatWin
            ? throw new NotImplementedException()
            : false;
}
