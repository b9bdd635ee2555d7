namespace Vorn.Tiel.FX;

using System;

/// <summary>From which side of a battle an effect or a sound comes.</summary>
[Flags]
public enum FXExtraInfo
{
    None = 0,
    FactionAlly = 1,
    FactionEnemy = 2,
}
