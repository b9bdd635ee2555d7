namespace Vorn.Tiel.UI;

using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Samples;

[Collection("HTTP")] // the sample asks the server for a clan while others have a session
public sealed class ClanWindowTests : UiTest
{
    [Fact]
    public void The_list_can_be_scrolled_while_the_server_tells_of_the_members_anew()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/clan");
        for (var i = 0; i < 5; i++)
            Step(0.1);
        var members = Stage.Scenes.Active.GetComponent<WindowClanInfoPresenter>()!.Object.GetComponentInChildren<ListView>()!;
        var last = members.LastVisible;
        var gone = new JsonData { ["list_clan_member"] = new JsonData { ["@load"] = new JsonData(JsonType.Array) } };

        Assert.Empty(
            Logged(() =>
            {
                Stage.Contexts.Get("outgame").Resolve<ServerResponseMap>()!.UpdateFromJson(gone);
                members.View.Position = members.View.Travel;
            })
        );
        Assert.NotEqual(last, members.LastVisible);
        Step(0.1, 0.1);
        Assert.Equal(-1, members.LastVisible);
    }

    [Fact]
    public void Applicants_whom_the_game_knows_can_be_let_in_though_the_server_does_not_tell_of_others()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/clan_applicants");
        for (var i = 0; i < 5; i++)
            Step(0.1);
        var window = Stage.Scenes.Active.GetComponent<WindowClanManageApplicantPresenter>()!.Object;
        Assert.Equal(2, window.GetComponentInChildren<ListView>()!.LastVisible);
    }
}
