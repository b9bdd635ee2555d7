namespace Vorn.Tiel.UI;

using System.Linq;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Lets one kind of goods that a battle has brought fly to its counter.</summary>
public sealed class BattleResultObtainPlayer : BattleResultPlayer
{
    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    [Part]
    private readonly EObtainerType obtainerType = EObtainerType.Undefined;

    [Part]
    private readonly EObtainResourceType obtainResourceType = EObtainResourceType.Undefined;

    /// <summary>The modes after which it plays; none for all.</summary>
    [Part]
    private readonly string[] gameModeNames = [];

    /// <summary>Shown while it plays.</summary>
    [Part]
    private readonly SceneObject? activeGameObject;

    public override async Task Play()
    {
        if (LastBattleResult is not { } result || (gameModeNames.Length > 0 && !gameModeNames.Contains($"{result.Mode}")))
            return;

        var amount = obtainResourceType switch
        {
            EObtainResourceType.Gem => result.Gem,
            EObtainResourceType.Gold => result.Gold,
            EObtainResourceType.Crown when !result.SeasonChanged => result.Crown,
            EObtainResourceType.Soul => result.Soul,
            EObtainResourceType.RaidToken => result.RaidToken,
            _ => 0,
        };
        if (amount <= 0)
            return;

        activeGameObject.SetActiveIfNotNull(true);
        using (obtainResourceManager.Lock(obtainerType))
            await obtainResourceManager.Emit(obtainResourceType, obtainerType, Transform, amount, true, null);
        activeGameObject.SetActiveIfNotNull(false);
    }
}
