namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.FX;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>How the battle says no.</summary>
internal static class Refusal
{
    /// <summary>Shakes its head.</summary>
    public static readonly Movement Shake = new(0.32f, static t => new Moment(Turn: 7 * MathF.Sin(t * MathF.Tau * 2.5f) * (1 - t)));

    /// <summary>What was tapped shakes, and a sentence says why nothing comes of it.</summary>
    public static void Refuse(this ISystemMessage? systemMessage, Area tapped, string sid)
    {
        Refuse(tapped);
        systemMessage?.ShowMessage(sid);
    }

    /// <summary>Whether the host has refused a summon, a power-up or a tower's skill for want of mana: until then it looked as if there were enough.</summary>
    public static bool IsForMana(int errorCode) => errorCode is -75007 or -75018 or -75075;

    /// <summary>For want of mana, which eager players lack most of the time: the purse itself says so, and nothing covers the battle.</summary>
    public static void RefuseForMana(Area tapped)
    {
        Refuse(tapped);
        tapped.Object.GetComponentInParent<HUDInGamePresenter>()?.TellLackOfMana();
    }

    /// <summary>A fallen tower does nothing until it stands again. After the battle nobody waits for that.</summary>
    public static void RefuseForFallenTower(this ISystemMessage? systemMessage, Area tapped, IInGameModel model)
    {
        if (model.GameState.CurrentValue == GameState.Playing)
            systemMessage.Refuse(tapped, "ingame_cooltime_msg");
    }

    private static void Refuse(Area tapped)
    {
        tapped.Play(Shake);
        CommonSFXDefines.Play("refuse");
    }
}
