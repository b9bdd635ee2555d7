namespace Vorn.Tiel.UI.Control;

using System;
using System.Globalization;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;

/// <summary>
/// Shows a card: its character in the colour of its grade, or a picture where there is none. A layout may add what shows
/// without a card, and with a special rune.
/// </summary>
[JoinsParts("card")]
public sealed class CardImageSetter : Component
{
    private const string CharacterIcon = "card_icon_";

    [Part]
    private readonly SceneObject? emptyImage;

    [Part]
    private readonly Image? frameImage;

    [Part]
    private readonly StateActivator? specialRuneFrame;

    private int calls;

    /// <summary>Whether the character shows, or only its shadow.</summary>
    public bool IsOwned
    {
        set
        {
            if (Object.GetComponent<FigureView>() is { } figure)
                figure.IsOwned = value;
        }
    }

    private Image Image => field ??= Object.GetComponent<Image>() ?? Object.AddComponent(new Image());

    /// <summary>Shows a card, or that there is none.</summary>
    public void SetCardImage(ISpriteAssetContainer spriteContainer, TableFacade tableFacade, int cardId, bool activeSpecialRune)
    {
        if (tableFacade.GetTable<TableCard>().GetValue(cardId, false) is { } card)
        {
            SetImage(spriteContainer, card.rid_icon, card.GetCardGrade(), activeSpecialRune);
            return;
        }

        calls++;
        ShowFace(0, null);
        if (emptyImage is null)
            Log.Error($"-76199|CardImageSetter - invalid cardid {cardId}");
        emptyImage.SetActiveIfNotNull(true);
    }

    public void SetImage(ISpriteAssetContainer spriteContainer, string icon, ECardGrade grade, bool activeSpecialRune)
    {
        emptyImage.SetActiveIfNotNull(false);
        frameImage.SetActiveIfNotNull(!activeSpecialRune);
        specialRuneFrame.SetActiveIfNotNull(activeSpecialRune);
        if (activeSpecialRune)
            specialRuneFrame?.SetState($"{grade}");

        var call = ++calls;
        if (!activeSpecialRune)
            ShowFrame(spriteContainer, grade, call).FireAndForget();
        if (FindCharacter(icon) is > 0 and var character)
            ShowFace(character, null);
        else
            ShowIcon(spriteContainer, icon, call).FireAndForget();
    }

    /// <summary>The character that an icon shows, if this part can draw it.</summary>
    private int FindCharacter(string icon) =>
        Object.GetComponent<FigureView>() != null
        && icon.StartsWith(CharacterIcon, StringComparison.OrdinalIgnoreCase)
        && int.TryParse(icon.AsSpan(CharacterIcon.Length), CultureInfo.InvariantCulture, out var id)
            ? id
            : 0;

    private async Task ShowFrame(ISpriteAssetContainer spriteContainer, ECardGrade grade, int call)
    {
        if (frameImage is null)
            return;

        var frame = await spriteContainer.GetSprite(SpriteNameUtility.GetSlotCardFrameName(grade, false), true);
        if (call == calls && frameImage.IsAlive())
            frameImage.Sprite = frame;
    }

    private async Task ShowIcon(ISpriteAssetContainer spriteContainer, string icon, int call)
    {
        var sprite = await spriteContainer.GetSprite(icon, true);
        if (call == calls && !IsDestroyed)
            ShowFace(0, sprite);
    }

    private void ShowFace(int character, Sprite? sprite)
    {
        if (Object.GetComponent<FigureView>() is { } figure)
            figure.Id = character;
        Image.Sprite = sprite;
    }
}
