namespace Vorn.Tiel.UI;

using System.Globalization;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>How many points two partners have made in a race.</summary>
[ResourceKey("Clip_Race_Track_Result")]
public sealed class ClipRaceTrackResultPresenter : ResultClip<IInGameRaceTrackResultModel>
{
    [Part]
    private readonly TextSetter? scoreText;

    [Part]
    private readonly SceneObject? bestScoreRoot;

    protected override void OnSetup(IInGameRaceTrackResultModel model)
    {
        ShowEnd(model.AllyPlayer, model.CoopPlayer, true, true, false, model.RequestClose);
        scoreText.SetRawTextIfNotNull(model.Score.ToString("N0", CultureInfo.InvariantCulture));
        bestScoreRoot.SetActiveIfNotNull(model.IsBestScore);
    }
}
