namespace Vorn.Tiel.Model;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <inheritdoc cref="VornPlatformLoginProcessorBase"/>
public sealed class VornPlatformLoginProcessor(Preferences preferences, RootCanvasPresenterFactory factory)
    : VornPlatformLoginProcessorBase(preferences)
{
    protected override async Task<VornLoginRequest> GetLoginRequestInfo(IVornLoginPresenterModel model)
    {
        var window =
            await factory.Create<WindowVornLoginPresenter>()
            ?? throw new InvalidOperationException("WindowVornLoginPresenter 를 로드 할 수 없음. ui error");
        var answer = model.OnResult.FirstAsync();
        window.Show(model);
        return await answer;
    }
}
