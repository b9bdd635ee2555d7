namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>Windows around the modes.</summary>
public static class ModeSamples
{
    [Sample("modes", OnlyInGame = true)]
    public static Task Modes(Context services) => services.Open<WindowGameModePresenter>(static w => w.Show());

    [Sample("training")]
    public static Task Training(Context services) =>
        services.Open<WindowTrainingConfirmPresenter>(static w => w.Show(new Answer<EConfirmResult>()));
}
