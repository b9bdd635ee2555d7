namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>The rules of a challenge.</summary>
[ResourceKey("Window_Challenge_Info")]
public sealed class WindowChallengeInfoPresenter : Presenter<ChallengeInfo>
{
    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly Image bannerImage = null!;

    [Part]
    private readonly InfoSlot[] infoSlots = null!;

    protected override void OnSetup(ChallengeInfo info)
    {
        var row = info.TcChallenge;
        titleText.SetText(row.sid_name);
        bannerImage.SetSprite(spriteAssetContainer, row.rid_banner);
        string?[] rules = [row.sid_rule_1, row.sid_rule_2, row.sid_rule_3, row.sid_rule_4];
        PresenterUtility.ShowElementWithModel(
            infoSlots,
            rules.Where(static rule => !string.IsNullOrEmpty(rule)),
            static (slot, rule) =>
            {
                slot.Root.SetActive(true);
                slot.Text.SetText(rule);
            },
            static slot => slot.Root.SetActive(false)
        );
    }

    private sealed class InfoSlot
    {
        [Part]
        public readonly SceneObject Root = null!;

        [Part]
        public readonly TextSetter Text = null!;
    }
}
