namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>Asks the server for what everybody may know of a player.</summary>
public interface IProfileRequester
{
    /// <summary>None after an error.</summary>
    Task<IProfilePresenterModel?> Request(int userId);
}

/// <inheritdoc cref="IProfileRequester"/>
public sealed class ProfileRequester(ServerResponseMap responseMap, TableFacade tableFacade, IUserInfo userInfo)
    : ModelBase,
        IProfileRequester
{
    public async Task<IProfilePresenterModel?> Request(int userId)
    {
        if (!await new RequestGetProfile(userId).RequestDone())
            return null;

        // the player's own name may have changed since the server wrote the profile
        var nick = userId == userInfo.UserId ? userInfo.Nick.CurrentValue : null;
        return new ProfilePresenterModel(responseMap.Get<RMProfile>(), tableFacade, nick);
    }
}
