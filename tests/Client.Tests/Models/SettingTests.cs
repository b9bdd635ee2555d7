namespace Vorn.Tiel.Model;

using System;
using System.IO;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

public sealed class SettingTests : StageTest
{
    [Fact]
    public void Every_graphic_setting_outlives_the_game()
    {
        var folder = Directory.CreateTempSubdirectory();
        var home = UserFolder.Open(folder.FullName);
        var last = Enum.GetValues<ERenderingQualityLevel>()[^1];
        using (var first = new GraphicOptionController(new PerformanceSetting(), home))
        {
            first.ChangeFrameRate(30);
            first.ChangeRenderingQualityLevel(last);
            first.ChangeEnableCharacterView(false);
            first.ChangeEnableManaVfx(false);
        }

        using var next = new GraphicOptionController(new PerformanceSetting(), home);
        Assert.Equal(
            (30, last, false, false),
            (next.FrameRate, next.RenderingQualityLevel, next.EnableCharacterView.CurrentValue, next.EnableManaVfx)
        );
        folder.Delete(true);
    }
}
