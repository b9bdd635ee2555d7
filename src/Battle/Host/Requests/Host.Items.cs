namespace Vorn.Tiel.Host.Host;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;

public sealed partial class Host
{
    /// <summary>Uses an item. Everybody hears how it went, also if it failed.</summary>
    private void UseItem(int idUser, RequestUseUsable message)
    {
        var player = GetPlayer(idUser, -75393);
        var usable = player.World.GetUsables(message.UsableIndex) ?? throw new LogicException("아이템을 찾을 수 없음", -75394);
        // The slot may hold another item by now.
        if (usable.Sn != message.Sn)
            throw new LogicException($"요청된 아이템의 sn이 현재 장착된 아이템의 sn과 다름 - req:{message.Sn}, cur_sn:{usable.Sn}", -75328);

        var result = gameRule.TryUseUsable(shared.Tick, player, usable, message.Arg1, message.Arg2);
        if (result == UsableResult.Success)
        {
            usable.OnUse();
            recordManager.AddItem(usable.IdUsable);
        }

        SendMessage(
            new EventUseUsable
            {
                IdUser = idUser,
                UsableIndex = message.UsableIndex,
                UsableType = (int)(usable.ConstUsable?.UsableType ?? UsableType.None),
                Result = (int)result,
            }
        );
    }
}
