namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Text;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>How a battle against another player has ended, and what it has brought.</summary>
[ResourceKey("Clip_Pvp_Result")]
public sealed class ClipPvpResultPresenter : ResultClip<IInGamePvpResultModel>
{
    [Part]
    private readonly SceneObject? crownRoot;

    [Part]
    private readonly TextSetter? crownNum;

    [Part]
    private readonly ResultRewards rewards = null!;

    protected override void OnSetup(IInGamePvpResultModel model)
    {
        ShowEnd(model.AllyPlayer, model.EnemyPlayer, model.Win, false, model.Surrender, model.RequestClose);

        var crown = model.RewardInfo.Crown;
        crownRoot.SetActiveIfNotNull(crown != 0);
        crownNum?.SetMarkup(crown < 0 ? Markup.Of($"<color=red>{crown}</color>") : new Markup($"+{crown}"));
        if (crown > 0)
            crownNum?.Object.GetComponent<Label>()?.DOCount(0, crown, Movement.CountSeconds, EIntToStringFormat.PlusNumber);
        rewards.Object.SetActive(model is { EnableReward: true, Win: true });
        rewards.Set(model.RewardInfo);
    }
}
