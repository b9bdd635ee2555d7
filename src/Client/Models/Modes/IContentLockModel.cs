namespace Vorn.Tiel.Model;

using System.Linq;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Table;

/// <summary>Knows which modes the server has closed.</summary>
public interface IContentLockModel
{
    bool IsLockGameMode(GameMode gameMode);
}

/// <inheritdoc cref="IContentLockModel"/>
public sealed class ContentLockModelModel : ModelBase, IContentLockModel
{
    /// <summary>The switch of each mode that can be closed.</summary>
    private static readonly (GameMode Mode, string Key)[] Switches =
    [
        (GameMode.inf_hard_random, "lock_inf_hard_random"),
        (GameMode.inf_hard_friend, "lock_inf_hard_friend"),
        (GameMode.inf_hard_clan, "lock_inf_hard_clan"),
    ];

    private GameMode[] locked = [];

    public ContentLockModelModel(TableFacade tableFacade) =>
        tableFacade
            .GetTable<TableCommon>()
            .OnInitComplete()
            .Take(1)
            .Subscribe(common => locked = [.. Switches.Where(s => common.GetIntValueOrDefault(s.Key, 0) > 0).Select(static s => s.Mode)])
            .AddToModel(this);

    public bool IsLockGameMode(GameMode gameMode) => gameMode == GameMode.invalid || locked.Contains(gameMode);
}
