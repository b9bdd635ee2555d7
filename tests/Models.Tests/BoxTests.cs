namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.Tiel.Model;
using Vorn.Tiel.Rules;

/// <summary>Victory boxes as their owner finds them: the server asks for what was shown.</summary>
public sealed class BoxTests : ModelTest
{
    private const int Gems = 1000;
    private const string Advert = "an advert";

    private readonly ContentVBoxModel boxes;

    public BoxTests() => boxes = Make<IContentVBoxModel, ContentVBoxModel>();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_box_opens_for_the_gems_that_are_shown_and_for_adverts_where_they_are_offered(bool isBoosted)
    {
        var prices = Make<TimeConverter>();
        foreach (var reward in Server.Content.Map.reward.ToArray())
        {
            Win(reward.id_reward, isBoosted ? Now + Day : 0);
            var seconds = Server.Content.Map.reward.GetUnlockSeconds(reward.id_reward, boxes.IsBoost.CurrentValue);
            Assert.Null(Run(boxes.RequestVBoxOpen(1, false, "pass_plus"))); // which the player hasn't
            var isOffered = seconds <= BoxPrices.MostSecondsForAdvert;
            Assert.Equal(isOffered, Run(boxes.RequestVBoxOpen(1, false, Advert)) is not null);

            Win(reward.id_reward, isBoosted ? Now + Day : 0);
            Assert.NotNull(Run(boxes.RequestVBoxOpen(1, true, "")));
            Assert.Equal(prices.ConvertToGem(seconds), Gems - Server.GetPlayer(PlayerId).Coin.Gem.Free);

            Win(reward.id_reward, isBoosted ? Now + Day : 0);
            Assert.True(Run(boxes.RequestVBoxUnlock(1)));
            Wait(seconds / 2);
            var left = seconds == 0 ? 0 : boxes.UnlockTimeU.CurrentValue - Now; // those that open at once may have done so
            Assert.NotNull(Run(boxes.RequestVBoxOpen(1, true, "")));
            Assert.InRange(Gems - Server.GetPlayer(PlayerId).Coin.Gem.Free, prices.ConvertToGem(left) - 1, prices.ConvertToGem(left));
        }
    }

    [Fact]
    public void Only_the_pass_lines_up_a_second_box_and_its_time_runs_while_the_player_is_away()
    {
        Win(1, 0, 1, 2);
        Assert.True(Run(boxes.RequestVBoxUnlock(1)));
        Assert.False(Run(boxes.RequestVBoxUnlock(2)));
        Change(player => player.ThisSeason.Pass = true);
        Assert.True(Run(boxes.RequestVBoxUnlock(2)));

        // Boxes were faster when its turn came, and aren't any more.
        var (first, half) = (boxes.UnlockTimeU.CurrentValue, Server.Content.Map.reward.GetUnlockSeconds(1, true));
        Change(player => player.LastTimestamp.BuffUnlockBoxTimeU = first + 1);
        Wait(first + half - Now);
        RunUntil(() => boxes.UnlockingSlot.CurrentValue == 0);
    }

    [Fact]
    public void A_box_of_surprising_runes_holds_as_many_as_it_shows()
    {
        var tables = Server.Content.Map;
        foreach (var box in tables.box.Where(static box => box.rune_type_cnt_0 > 0).ToArray())
        {
            var runes = 0;
            Change(player =>
                runes = new Belongings(player, tables, Now)
                    .OpenBox(box.id_box)
                    .Where(item => tables.rune.GetValue(item.ItemId, false) is not null)
                    .Sum(item => item.Count)
            );
            Assert.InRange(runes, box.rune_type_cnt_0, box.rune_type_cnt_0 + (box.rune_type_bp_4 > 0 ? 1 : 0)); // "2~3"
        }
    }

    private void Win(int idReward, int boostEnd, params int[] slots) =>
        Change(player =>
        {
            player.Coin.Gem.Free = Gems;
            player.LastTimestamp.BuffUnlockBoxTimeU = boostEnd;
            foreach (var slot in slots.DefaultIfEmpty(1))
                (player.VBox.Boxes[slot].Id, player.VBox.Boxes[slot].ArenaRewardId) = (1010101, idReward);
        });
}
