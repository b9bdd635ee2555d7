namespace Vorn.Tiel.UI;

using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Who plays a side: name, crowns, clan. A player who is missing leaves it as it is.</summary>
[JoinsParts]
public sealed class PlayerPlate : Component
{
    private const string Unknown = "???";

    [Part]
    private readonly NickNameSetter? nickNameSetter;

    [Part]
    private readonly ClanImageSetter? clanImageSetter;

    [Part]
    private readonly TextSetter? clanNameText;

    [Part]
    private readonly TextSetter? crownText;

    [Part]
    private readonly TextSetter? levelText;

    /// <summary>The character that stands for the player: the first of the deck.</summary>
    [Part]
    private readonly FigureView? figure;

    /// <summary>The whole deck.</summary>
    [Part]
    private readonly FigureView[]? cards;

    public bool HasCrowns
    {
        set => crownText.SetActiveIfNotNull(value);
    }

    public static void SetClanName(TextSetter? text, string? clanName)
    {
        if (string.IsNullOrEmpty(clanName))
            text.SetTextIfNotNull("clan_not_joined");
        else
            text.SetRawTextIfNotNull(clanName);
    }

    /// <summary>Lets the character show how it has ended.</summary>
    public void ShowMood(bool isHappy) => figure?.Clip = isHappy ? "Win" : "Lose";

    public void Set(IPlayerData? player, IDeck? deck)
    {
        nickNameSetter?.Set(player?.Nick ?? "", player?.Pass ?? false);
        clanImageSetter.SetActiveIfNotNull(player is { ClanMarkId: > 0 });
        clanImageSetter?.SetClanMark(player?.ClanMarkId ?? 0);
        SetClanName(clanNameText, player?.ClanName);
        crownText.SetRawTextIfNotNull(player is null or { Crown: 0 } ? Unknown : Numerals.Write(player.Crown));
        levelText.SetActiveIfNotNull(player is { Level: > 0 }); // practice partners have none
        levelText.SetRawTextIfNotNull($"{player?.Level}");
        if (deck is not { Initialized.CurrentValue: true })
            return;

        figure?.Id = deck.GetCardSlot(0).CardId;
        for (var i = 0; i < cards?.Length; i++)
            cards[i].Id = deck.GetCardSlot(i).CardId;
    }
}
