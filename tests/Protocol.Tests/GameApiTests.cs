namespace Vorn.Tiel.Api;

using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;

public sealed class GameApiTests
{
    [Theory]
    [InlineData("shop/purchase", """{"id_shop":4,"slot":2,"cnt":1,"key_timestamp":9,"free":1,"ad_unit":""}""", "4 2 True")]
    [InlineData("shop/purchase", """{"id_shop":"4","slot":null,"free":{}}""", "0 0 False")]
    [InlineData("user/set-content-step", """{"content_key":"tutorial_mastery","step":5}""", "tutorial_mastery 5")]
    [InlineData("preset/sync", """{"preset_sync":{"id_preset":2,"preset":{"p|3":{"d01":11004}}}}""", "2 11004")]
    [InlineData("user/set-content-step", """{"content_key":"77","step":5}""", "tutorial_main 5")]
    [InlineData("preset/sync", """{"preset_sync":[7]}""", "")]
    [InlineData("soul/unlock", "{}", null)]
    public void A_path_leads_to_its_operation_with_the_values_of_the_body(string path, string body, string? answer)
    {
        var result = new Shop().Answer(path, VornJsonMapper.ToObject(body))!;
        Assert.Equal(answer, result.Data.GetValue("got")?.GetString());
    }

    [Fact]
    public void What_nobody_overrides_answers_that_nothing_is_new_and_unknown_paths_have_no_answer()
    {
        Assert.Equal(
            """{"code":0,"data":{},"extra_data":{"sn":3,"server_time_u":1700000000}}""",
            new Shop().Answer("mailbox", null)!.ToJson(3, 1700000000)
        );
        Assert.Null(new Shop().Answer("mailbox/../secret", null));
    }

    private sealed class Shop : GameApi
    {
        protected override ApiAnswer ShopPurchase(int idShop, int slot, int cnt, int keyTimestamp, bool free, string? adUnit) =>
            Got($"{idShop} {slot} {free}");

        protected override ApiAnswer UserSetContentStep(EContentKey contentKey, int step) => Got($"{contentKey} {step}");

        protected override ApiAnswer PresetSync(PresetSync? presetSync) =>
            Got(presetSync is null ? "" : $"{presetSync.id_preset} {presetSync.preset["p|3"]["d01"]}");

        private static ApiAnswer Got(string what) => new() { Data = { ["got"] = what } };
    }
}
