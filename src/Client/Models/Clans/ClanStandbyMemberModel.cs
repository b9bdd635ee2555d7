namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using Vorn.Tiel.ApiServerResponseMap;

/// <inheritdoc cref="IClanStandbyMember"/>
public sealed class ClanStandbyMemberModel : ModelBase, IClanStandbyMember
{
    private readonly DirtyByConnection dirty;

    public ClanStandbyMemberModel(ServerResponseMap responseMap, IChatSocketConnection? chatSocketConnection = null)
    {
        StandbyMemberList = responseMap.Get<RMClanStandbyMemberList>().Container;
        dirty = new DirtyByConnection(chatSocketConnection).AddToModel(this);
    }

    public IReadOnlyReactiveDictionary<int, ClanMemberInfo> StandbyMemberList { get; }

    public async Task<bool> RequestGetStandbyMemberInfo()
    {
        if (!dirty.IsDirty)
            return true;
        if (!await new RequestClanGetStandbyMemberInfo().RequestDone())
            return false;

        dirty.TryToClearDirty();
        return true;
    }
}
