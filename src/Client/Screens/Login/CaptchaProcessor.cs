namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Tiel.Api;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.UI;

/// <summary>Makes sure that a person plays, where prizes are worth a program's while.</summary>
public interface ICaptchaProcessor
{
    Task<bool> TestIfHuman();
}

/// <inheritdoc cref="ICaptchaProcessor"/>
public sealed class CaptchaProcessor(RootCanvasPresenterFactory rootCanvasPresenterFactory) : ModelBase, ICaptchaProcessor
{
    public async Task<bool> TestIfHuman()
    {
        var check = new RequestBattleSecurityCheck();
        if (!await check.RequestDone())
            return false;

        var number = 0;
        check.ExtraData?.TryGetInt("security_number", ref number);
        if (number == 0)
            return true;

        var answer = new Answer<bool>();
        if (await rootCanvasPresenterFactory.Open<WindowCaptchaPresenter>(window => window.Show(answer)) is null || !await answer)
            return false;

        var proof = HumanProof.Create(number, HttpSessionValidator.SessionToken ?? "");
        return await new RequestBattleSecurityAnswer(proof).RequestDone();
    }
}
