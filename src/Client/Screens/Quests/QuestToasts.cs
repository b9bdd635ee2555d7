namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>Tells the player whenever a quest of the day has advanced.</summary>
public sealed class QuestToasts : ModelBase
{
    private readonly INotiMessage notiMessage;
    private readonly TableFacade tableFacade;
    private readonly QuestContentStringMaker texts;

    public QuestToasts(INotiMessage notiMessage, TableFacade tableFacade, ServerResponseMap responseMap, QuestContentStringMaker texts)
    {
        (this.notiMessage, this.tableFacade, this.texts) = (notiMessage, tableFacade, texts);
        var quests = responseMap.Get<RMQuest>();
        tableFacade.OnReady(quests).Subscribe(_ => Follow(quests)).AddToModel(this);
    }

    private void Follow(RMQuest quests)
    {
        foreach (var slot in quests.GetQuestSlotInfos())
            slot.CondVal.Skip(1).Subscribe(value => Tell(slot.QuestId.CurrentValue, value)).AddToModel(this);
    }

    private void Tell(int questId, int value)
    {
        if (tableFacade.GetTable<TableQuest>().GetValue(questId, false) is not { } quest)
            Log.Error($"-76135|Invalid Quest id ({questId})");
        else if (value >= 1 && value <= quest.cond_goal)
            notiMessage
                .Show<NotiMessageQuestTextPresenter>()
                .Subscribe(toast => toast.Show(TextSetter.FromSid(quest.sid_name), texts.GetTextSetter(questId), value, quest.cond_goal));
    }
}
