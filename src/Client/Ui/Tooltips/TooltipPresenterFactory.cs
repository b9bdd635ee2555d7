namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>Makes tooltips, and uses them again.</summary>
/// <param name="canvasRoot">Where all of them lie.</param>
public sealed class TooltipPresenterFactory(PresenterTemplateContainer templateContainer, ComponentPool pool, Transform canvasRoot)
    : PoolingPresenterFactory(templateContainer, pool)
{
    public Task<T?> Create<T>()
        where T : PresenterBase => Create<T>(canvasRoot);
}
