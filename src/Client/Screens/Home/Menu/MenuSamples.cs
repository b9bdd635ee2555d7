namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>Where the menu of the main screen leads.</summary>
internal static class MenuSamples
{
    [Sample("monsters")]
    public static Task Monsters(Context services) => services.Open<WindowMonsterInfoPresenter>(static w => w.Show());
}
