namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>The box that helps a player who has lost.</summary>
public interface ISupportBoxModel
{
    /// <returns>What was in it; none when the server refused.</returns>
    Task<List<ItemInfo>?> RequestBoxOpen();
}

/// <inheritdoc cref="ISupportBoxModel"/>
public sealed class SupportBoxModel : ISupportBoxModel
{
    public Task<List<ItemInfo>?> RequestBoxOpen() => new RequestSupportBoxOpen().RequestObtained();
}
