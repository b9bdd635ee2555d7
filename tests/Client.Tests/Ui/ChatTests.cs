namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Samples;

public sealed class ChatTests : UiTest
{
    [Fact]
    public void Messages_that_were_there_before_the_page_have_room_for_all_their_lines()
    {
        SampleScenes.Define(Stage);
        Stage.Scenes.LoadAsync("ui/chat");
        for (int i = 0; i < 5; i++)
            Step(0.1);

        var list = Stage.Scenes.Active.GetComponent<ContentsClanChatListPresenter>()!;
        SlotChatMessagePresenter[] lines =
        [
            .. list.Object.GetComponentsInChildren<SlotChatMessagePresenter>().Where(static line => line.IsShow),
        ];
        Assert.NotEmpty(lines);
        Assert.All(
            lines,
            static line =>
                Assert.All(
                    line.Object.GetComponentsInChildren<Label>(),
                    text => Assert.InRange(text.Object.Area.CanvasRect.Bottom, 0, line.Area.CanvasRect.Bottom + 1)
                )
        );
    }
}
