namespace Vorn.Tiel.Model;

using System;
using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;

/// <inheritdoc cref="ICardExchanger"/>
public sealed class CardExchanger : ModelBase, ICardExchanger
{
    private const int MaxAttempts = 5;

    public Task<int> RequestExchangeToOnyx(int cardId) => Exchange(() => new RequestExchangeToOnyx(cardId), "onyx");

    public Task<int> RequestExchangeToBloodGem(int cardId) => Exchange(() => new RequestExchangeToBloodGem(cardId), "bloodgem");

    public Task<bool> RequestExchangeJokerToCard(int cardId, int count) => new RequestExchangeJokerToCard(cardId, count).RequestDone();

    private async Task<int> Exchange(Func<GameRequest> createRequest, string coin)
    {
        // When the server has done it already, another attempt would take more cards.
        var request = await this.Insist(
            MaxAttempts,
            TimeSpan.Zero,
            createRequest,
            static r => !r.IsError || r.Code == NetworkErrorCode.DuplicateSerialNumberErrorCode
        );
        return request is { IsError: false } ? request.Data?.GetValue("diff")?.GetValue("user")?.GetValue(coin)?.GetInt() ?? 0 : 0;
    }
}
