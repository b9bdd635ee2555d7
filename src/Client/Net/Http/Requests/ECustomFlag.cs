namespace Vorn.Tiel.Http;

using System;

/// <summary>What a request does without.</summary>
[Flags]
public enum ECustomFlag
{
    None = 0,
    HideIndicator = 1,
    DontBlockInput = 2,

    /// <summary>The caller tells the player about errors itself.</summary>
    DontHandleError = 4,

    /// <summary>The request itself never asks for a shut-down.</summary>
    DontShutDown = 8,
    DontLogResponseBody = 16,
    All = 31,
}
