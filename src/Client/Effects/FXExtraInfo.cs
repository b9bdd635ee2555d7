namespace Vorn.Tiel.Effects;

using System;

/// <summary>What effects and sounds are told beside their name.</summary>
[Flags]
public enum FXExtraInfo
{
    None = 0,
    FactionAlly = 1,
    FactionEnemy = 2,
}

/// <summary>Says whose the effects on its object are.</summary>
public interface IFXExtraInfoDefine
{
    FXExtraInfo ExtraInfo { get; }
}
