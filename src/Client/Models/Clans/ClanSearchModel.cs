namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>Finds clans by their names.</summary>
public interface IClanSearchModel
{
    /// <summary>What was last looked for.</summary>
    ReadOnlyReactiveProperty<string> KeyWord { get; }

    /// <returns>None when the server refused.</returns>
    Task<List<ClanInfo>?> RequestSearch(string keyWord);

    void Clear();
}

/// <inheritdoc cref="IClanSearchModel"/>
public sealed class ClanSearchModel : ModelBase, IClanSearchModel
{
    private readonly IUserClanModel userClanModel;
    private readonly ReactiveProperty<string> keyWord = new("");
    private readonly List<ClanInfo> searchClanList = [];

    /// <summary>The list belongs to the keyword. A clan that nobody found may have been founded since: it is asked for anew.</summary>
    private bool isFound = true;

    public ClanSearchModel(IUserClanModel userClanModel)
    {
        this.userClanModel = userClanModel;
        userClanModel.IsInClan.Subscribe(_ => Clear()).AddToModel(this);
        keyWord.AddToModel(this);
    }

    public ReadOnlyReactiveProperty<string> KeyWord => keyWord;

    public async Task<List<ClanInfo>?> RequestSearch(string keyWord)
    {
        if (isFound && keyWord == this.keyWord.Value)
            return searchClanList;

        (this.keyWord.Value, isFound) = (keyWord, false);
        var request = new RequestClanSearchClan(keyWord);
        if (!await request.RequestDone())
            return null;

        List<ClanInfo> found = [.. request.GetExtraData<ExtraDataClanList>("nklist_clan") ?? []];
        var own = userClanModel.ClanId.CurrentValue;
        if (own > 0 && found.Any(clan => clan.ClanId.Value == own))
        {
            var ownClan = (await userClanModel.GetEgoClanInfo()).ClanInfo;
            found = [.. found.Select(clan => clan.ClanId.Value == own ? ownClan : clan)];
        }

        searchClanList.Clear();
        searchClanList.AddRange(found);
        isFound = found.Count > 0;
        return searchClanList;
    }

    public void Clear()
    {
        (keyWord.Value, isFound) = ("", true);
        searchClanList.Clear();
    }
}
