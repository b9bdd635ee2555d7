namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>One mastery of a deck: its points, and a button that spends another one.</summary>
public sealed class SlotMasteryBuffPresenter : Presenter<IMastery, IMasteryAccessor, ReadOnlyReactiveProperty<int>>
{
    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Part]
    private readonly Image buffImage = null!;

    /// <summary>"special" for what nothing else can do, "normal" for a little more of something.</summary>
    [Part]
    private readonly StateActivator frameStateActivator = null!;

    [Part]
    private readonly TextSetter nameText = null!;

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly Button increaseButton = null!;

    /// <summary>Without colour until the mastery has a point.</summary>
    [Part]
    private readonly GrayScaleController grayScaleController = null!;

    [Part]
    private readonly TooltipTrigger infoTooltipTrigger = null!;

    public Button IncreaseButton => increaseButton;

    protected override void OnSetup(IMastery mastery, IMasteryAccessor masteryAccessor, ReadOnlyReactiveProperty<int> leftPoint)
    {
        buffImage.SetSprite(spriteAssetContainer, mastery.TcMastery.rid_icon);
        frameStateActivator.SetState(mastery.TcMastery.buff_type == "ability" ? "special" : "normal");
        nameText.SetText(mastery.TcMastery.sid_name);
        mastery
            .Point.Subscribe(point =>
            {
                countText.Text = mastery.MaxPoint == int.MaxValue ? $"{point}" : $"{point}/{mastery.MaxPoint}";
                grayScaleController.SetGrayScale(point <= 0);
            })
            .DisposeOnHide(this);
        increaseButton.OnClick.Subscribe(_ => Tell(masteryAccessor.IncreasePoint(mastery.Id, leftPoint.CurrentValue))).DisposeOnHide(this);
        infoTooltipTrigger
            .onShow.Subscribe(at =>
                tooltipManager.Show<TooltipTextPresenter>(at, t => t.Show(mastery.TcMastery.GetDescription()), this).FireAndForget()
            )
            .DisposeOnHide(this);
    }

    private void Tell(EIncreasePointResult result)
    {
        if (result == EIncreasePointResult.Success)
            buffImage.Area.Play(Movement.Enter);
        else if (result != EIncreasePointResult.Undefined)
            systemMessage.ShowMessage(
                result switch
                {
                    EIncreasePointResult.NotYetPrevLineComplete => "mastery_line_msg",
                    EIncreasePointResult.InsufficientPoint => "mastery_lack_point_msg",
                    _ => "mastery_level_max_msg",
                }
            );
    }
}
