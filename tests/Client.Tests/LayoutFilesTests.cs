namespace Vorn.Tiel;

using System.Linq;
using Vorn.Tiel.UI;

public sealed class LayoutFilesTests : StageTest
{
    /// <summary>Classes that aren't written yet are no mistake; as soon as one exists, its layout has to fit it.</summary>
    [Fact]
    public void All_layouts_can_be_read_and_fill_the_fields_that_code_needs()
    {
        var layouts = InterfaceAssets.ReadLayouts();
        layouts.AllowsUnwritten = true;
        Assert.NotEmpty(layouts.Keys);

        var mistakes = layouts.Check();
        if (mistakes.Count > 0)
            Assert.Fail($"{mistakes.Count} mistakes in content/layouts:\n{string.Join('\n', mistakes.Select(static m => m.Message))}");
    }
}
