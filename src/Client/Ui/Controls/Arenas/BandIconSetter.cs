namespace Vorn.Tiel.UI.Control;

using System.Threading.Tasks;
using SkiaSharp;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The small sign of an arena or a league, for rows and bars.</summary>
[JoinsParts("picture")]
public sealed class BandIconSetter : Component
{
    /// <summary>None before it wakes, and it may be filled while it is still switched off.</summary>
    [Inject]
    private readonly TableFacade? tableFacade;

    /// <inheritdoc cref="tableFacade"/>
    [Inject]
    private readonly ISpriteAssetContainer? spriteAssetContainer;

    /// <summary>Lies behind the signs of arenas.</summary>
    [Part]
    private readonly Image? bgImage;

    [Part]
    private readonly Image? bandImage;

    private int calls;

    /// <summary>The picture of the part itself, unless the layout names another.</summary>
    private Image Sign => bandImage ?? Object.GetComponent<Image>() ?? Object.AddComponent(new Image());

    /// <summary>Is there for leagues only.</summary>
    public void ShowLeague(int bandId)
    {
        var isLeague = tableFacade?.GetTable<TableBand>().IsLeague(bandId) == true;
        Object.SetActive(isLeague);
        if (isLeague)
            SetBandIcon(bandId).FireAndForget();
    }

    /// <summary>A band that doesn't exist leaves it as it is.</summary>
    public async Task SetBandIcon(int bandId)
    {
        if (spriteAssetContainer is null || tableFacade?.GetTable<TableBand>().GetValue(bandId, false) is not { } band)
            return;

        var call = ++calls;
        var sprite = await spriteAssetContainer.GetSprite(band.rid_icon, true);
        if (call != calls || IsDestroyed)
            return;

        var isLeague = band.league > 0;
        var sign = Sign;
        sign.Sprite = sprite;
        sign.Colour = isLeague ? SKColors.White : ArenaColorSetting.Instance.GetArenaIconColor(band.arena);
        bgImage.SetActiveIfNotNull(!isLeague);
    }
}
