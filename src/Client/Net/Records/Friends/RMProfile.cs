namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.CommonData.Json;

public sealed partial class RMProfile
{
    public sealed partial class UserRecord
    {
        /// <summary>One record shows player after player: nothing of the last one may stay.</summary>
        public void Init()
        {
            playPvPCount = pvPWinCount = playCoopCount = bestNormalCoopWave = bestHardCoopWave = highestCrown = clanDonatePoint = 0;
            farmingGem = farmingGold = farmingCard = useGold = useGem = collectCardCount = crystalCrown = 0;
        }

        private partial void ReadCounters(JsonData json) => Init();
    }
}
