namespace Vorn.Tiel.Server;

using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Api;

/// <content>When a member shines, the whole clan gets gems.</content>
internal sealed partial class PlayerApi
{
    protected override ApiAnswer ClanCrownRecordReward(int crown) => TakeGems(new ClanGems(server, player).GetOfRecords(), crown);

    protected override ApiAnswer ClanPrevSeasonRankReward(int rankIdUser) =>
        TakeGems(new ClanGems(server, player).GetOfRanks(), rankIdUser);

    private ApiAnswer TakeGems(IEnumerable<ClanGems.Gift> open, int cause)
    {
        if (open.FirstOrDefault(gift => gift.Cause == cause) is not { } gift)
            return Refuse(ApiCode.NotPossible);

        gift.Take();
        _ = Belongings.Give(Item.Gem, gift.Gems);
        answer.Data["diff"] = new GainRecord { Coin = { Gem = { Free = gift.Gems } } }.ToJson();
        return answer;
    }
}
