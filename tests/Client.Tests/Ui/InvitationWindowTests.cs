namespace Vorn.Tiel.UI;

using System.Linq;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Samples;

[Collection("HTTP")] // seasons end when others set the servers' clock
public sealed class InvitationWindowTests : UiTest
{
    [Fact]
    public void Nobody_is_said_to_wait_once_the_invitation_has_ended()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/battle_deck");
        for (var i = 0; i < 5; i++)
            Step(0.1);
        var window = Stage.Scenes.Active.GetComponent<WindowJoinBattlePresetPresenter>()!;
        var over = new Subject<bool>();
        window.Hide();
        Step(0.5);
        window.Show(new BattleRequesterInfo(GameMode.pvp_friend, "Mirabel", 14014, false, null, over, int.MaxValue));
        Assert.True(SaysThatSheWaits());

        over.OnNext(true);
        Assert.False(SaysThatSheWaits());

        bool SaysThatSheWaits() => window.Object.GetComponentsInChildren<Label>().Any(static l => l.Text == "is waiting for you");
    }
}
