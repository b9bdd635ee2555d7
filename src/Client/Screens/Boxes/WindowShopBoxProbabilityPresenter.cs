namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>How likely everything is that may be in a box.</summary>
[ResourceKey("Window_Shop_Box_Card_Probability")]
public sealed class WindowShopBoxProbabilityPresenter : WindowPresenter<int>
{
    private const int CardsInRow = 4;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly BoxOdds boxOdds = null!;

    [Inject]
    private readonly ICardDeckQuery cardDeckQuery = null!;

    [Inject]
    private readonly IRuneManager runeManager = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetter arenaText = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    protected override void OnSetup(int boxId)
    {
        if (tableFacade.GetBox(boxId) is not { } box)
        {
            Log.Error($"-76251|Invalid box id ({boxId})");
            return;
        }

        titleText.SetText(tableFacade.GetBoxSid(boxId));
        arenaText.SetArena(box.arena);
        dataProvider.Bind<SlotNoteProbabilityPresenter, NoteRow>(this, static (slot, row) => slot.Show(row.Note));
        dataProvider.Bind<SlotGradeProbabilityPresenter, GradeRow>(this, static (slot, row) => slot.Show(row.Grade, row.Probability));
        dataProvider.Bind<SlotCardsProbabilityPresenter, CardsRow>(this, static (slot, row) => slot.Show(row.Cards));
        dataProvider.Bind<SlotRuneProbabilityHeaderPresenter, RuneTypeRow>(
            this,
            static (slot, row) => slot.Show(row.Type, row.Probability)
        );
        dataProvider.Bind<SlotRuneProbabilityPresenter, RuneRow>(this, static (slot, row) => slot.Show(row.Name, row.Probability));
        dataProvider.CellDataInfos.Clear();
        dataProvider.CellDataInfos.AddRange(box.card_total > 0 ? ListCards(box) : ListRunes(box));
        dataProvider.Refresh();
    }

    private IEnumerable<CellDataInfo> ListCards(tc_box box)
    {
        if (box.fortune_cnt > 0)
            yield return new NoteRow(TextSetter.FromSid("box_type_9_info"));
        for (var grade = ECardGrade.Legendary; grade >= ECardGrade.Common; grade--)
        {
            var probability = BoxOdds.GetProbability(box, grade);
            if (probability < 1)
                continue;

            yield return new GradeRow(grade, probability);
            foreach (var cards in boxOdds.GetCards(box, grade).Chunk(CardsInRow))
                yield return new CardsRow(cards);
        }
    }

    private IEnumerable<CellDataInfo> ListRunes(tc_box box)
    {
        if (box.rune_type_cnt_0 > 1)
            yield return new NoteRow(TextSetter.FromFormat("box_odds_each_rune", box.rune_type_cnt_0));
        for (var type = ERuneType.Type4; type >= ERuneType.Type1; type--)
        {
            var probability = BoxOdds.GetProbability(box, type);
            if (probability < 1)
                continue;

            yield return new RuneTypeRow(type, probability);
            var cards = BoxRunes
                .Find(tableFacade.GetTableMap(), (int)type, cardDeckQuery.IsOwnedCard, GetOwned)
                .Select(rune => tableFacade.GetTable<TableCard>().GetValue(rune.id_card, false))
                .ToArray();
            foreach (var card in cards.OfType<tc_card>().OrderByDescending(static card => card.grade))
                yield return new RuneRow(
                    TextSetter.FromSid(card.sid_name, text => card.GetCardGrade().InColour(text)),
                    probability / 10000.0 / cards.Length
                );
        }

        (int, int) GetOwned(int idRune) => runeManager.GetRune(idRune) is { } rune ? (rune.Level.Value, rune.Count.CurrentValue) : default;
    }

    private sealed class NoteRow(TextSetter.Setter note) : CellDataInfo
    {
        public override string Identifier => "slot_note";

        public TextSetter.Setter Note => note;
    }

    private sealed class GradeRow(ECardGrade grade, int probability) : CellDataInfo
    {
        public override string Identifier => "slot_grade";

        public ECardGrade Grade => grade;

        public int Probability => probability;
    }

    private sealed class CardsRow((int, int)[] cards) : CellDataInfo
    {
        public override string Identifier => "slot_cards";

        public (int CardId, int Probability)[] Cards => cards;
    }

    private sealed class RuneTypeRow(ERuneType type, int probability) : CellDataInfo
    {
        public override string Identifier => "slot_title";

        public ERuneType Type => type;

        public int Probability => probability;
    }

    private sealed class RuneRow(TextSetter.Setter name, double probability) : CellDataInfo
    {
        public override string Identifier => "slot_rune";

        public TextSetter.Setter Name => name;

        public double Probability => probability;
    }
}
