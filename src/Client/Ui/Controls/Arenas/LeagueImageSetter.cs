namespace Vorn.Tiel.UI.Control;

using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The emblem of a league. Its part stays when it shows none.</summary>
[JoinsParts("picture")]
public sealed class LeagueImageSetter : Component
{
    /// <summary>None before it wakes, and it may be filled while it is still switched off.</summary>
    [Inject]
    private readonly ISpriteAssetContainer? spriteAssetContainer;

    private int calls;

    private Image Image => field ??= Object.GetComponent<Image>() ?? Object.AddComponent(new Image());

    /// <summary>A league that doesn't exist shows nothing.</summary>
    public void SetLeagueImage(int league)
    {
        Clear();
        if (league > 0)
            Load(league, calls).FireAndForget();
    }

    public void Clear()
    {
        calls++;
        Image.Sprite = null;
    }

    private async Task Load(int league, int call)
    {
        var emblem = spriteAssetContainer is null ? null : await spriteAssetContainer.GetSprite($"Icon_League_{league:00}", false);
        if (call == calls && !IsDestroyed)
            Image.Sprite = emblem;
    }
}
