namespace Vorn.Tiel.Model;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>Says what a quest asks for.</summary>
public sealed class QuestContentStringMaker(TableFacade tableFacade)
{
    private readonly TableQuest tableQuest = tableFacade.GetTable<TableQuest>();
    private readonly TableQuestGuide tableQuestGuide = tableFacade.GetTable<TableQuestGuide>();
    private readonly TableBoxType tableBoxType = tableFacade.GetTable<TableBoxType>();

    /// <summary>None for a quest that doesn't exist.</summary>
    public TextSetter.Setter? GetTextSetter(int questId) =>
        tableQuest.GetValue(questId, false) is { } row ? GetTextSetter(row.cond_key, row.sid_info, row.cond_goal, row.ref_value) : null;

    /// <inheritdoc cref="GetTextSetter(int)"/>
    public TextSetter.Setter? GetGuideQuestTextSetter(int questGuideStep, int questGuideSeq) =>
        tableQuestGuide.GetValue(questGuideStep, questGuideSeq, false) is { } row
            ? GetTextSetter(row.cond_key, row.sid_info, row.cond_goal, row.ref_value)
            : null;

    public TextSetter.Setter? GetTextSetter(tc_season_quest? tcSeasonQuest) =>
        tcSeasonQuest is { } row ? GetTextSetter(row.cond_key, row.sid_info, row.cond_goal, row.ref_value) : null;

    /// <summary>None for a condition that nobody knows.</summary>
    /// <param name="condKey">What is counted, as the tables write it.</param>
    /// <param name="refVal">What the condition is about: a number, a grade, a kind of monster or box.</param>
    public TextSetter.Setter? GetTextSetter(string condKey, string sidInfo, int goal, int refVal)
    {
        switch (condKey)
        {
            case "inf_friend_play_total":
            case "inf_clan_play_total":
            case "inf_play_total":
            case "inf_wave":
            case "pvp_play":
            case "pvp_win":
            case "arena":
            case "battle_challenge_play":
            case "battle_challenge_win":
            case "battle_challenge_lv":
            case "kill_mob":
            case "kill_mob_boss":
            case "summon_unit":
            case "use_tower_skill":
            case "use_emote":
            case "buy_emote":
            case "buy_daily_shop":
            case "open_box":
            case "open_soul_box":
            case "ad_open_vbox":
            case "card_lv_up":
            case "farming_card":
            case "request_card":
            case "support_card":
            case "donate_card":
            case "friend_invite":
            case "user_level":
            case "mastery_pt":
                return TextSetter.FromFormat(sidInfo, goal);
            case "change_wisp":
            case "join_clan":
            case "ad_shop_change":
                return TextSetter.FromSid(sidInfo);
            case "card_lv_cnt:{ref_value}":
            case "unit_star:{ref_value}":
                return TextSetter.FromFormat(sidInfo, refVal, goal);
            case "support_card_grade":
            case "summon_unit_grade":
            case "request_card_grade:{ref_value}":
            case "donate_card_grade:{ref_value}":
                return WithName(() => ((ECardGrade)refVal).ToSid(), sidInfo, goal);
            case "kill_mob_type":
                return WithName(() => GetMobSid(refVal), sidInfo, goal);
            case "open_box_type:{ref_value}":
                return WithName(() => tableBoxType[refVal].sid_name, sidInfo, goal);
            default:
                Log.Error($"-76134|{condKey} 내용이 구현되지않았다.");
                return null;
        }
    }

    public static string GetMobSid(int mob) =>
        mob switch
        {
            1 => "mob_normal",
            2 => "mob_big",
            3 => "mob_boss",
            _ => throw new ArgumentException($"Invalid data ({mob})"),
        };

    /// <summary>A text that names something in the language of the moment. Without a name the label keeps what it shows.</summary>
    private static TextSetter.Setter WithName(Func<string> getNameSid, string sidInfo, int goal) =>
        setter =>
        {
            try
            {
                if (setter.GetOrErrorString(getNameSid(), out var name))
                    setter.SetTextFormat(sidInfo, name, goal);
            }
            catch (Exception e) when (e is ArgumentException or NotFoundTableDataException)
            {
                Log.Exception(e);
            }
        };
}
