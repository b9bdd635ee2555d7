namespace Vorn.Tiel.Rules;

public sealed class ShopRulesTests
{
    [Theory]
    [InlineData("10;20;40", 0, 10)]
    [InlineData("10;20;40", 1, 20)]
    [InlineData("10;20;40", 7, 40)]
    [InlineData("", 0, 40)]
    [InlineData(null, 3, 40)]
    public void Tickets_cost_more_each_time_up_to_the_last_price_and_something_without_a_list(string? costs, int bought, int price) =>
        Assert.Equal(price, new Vorn.Table.tc_game_mode_group { ticket_charge_cost = costs }.GetTicketCost(bought));
}
