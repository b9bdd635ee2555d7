namespace Vorn.Tiel.UI;

using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Who walks the road: bosses, the rest of the monsters, and whatever else one may meet there.</summary>
[ResourceKey("Window_Monster_Info")]
public sealed class WindowMonsterInfoPresenter : WindowPresenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly Toggle bossToggle = null!;

    [Part]
    private readonly Toggle normalToggle = null!;

    [Part]
    private readonly Toggle etcToggle = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    /// <summary>As the table counts them.</summary>
    private enum EToggleType
    {
        Boss = 0,
        Normal = 1,
        Etc = 2,
    }

    protected override void OnSetup()
    {
        dataProvider.Bind<SlotMonsterInfoPresenter, MonsterCellInfo>(this, static (slot, cell) => slot.Show(cell.Monster));
        Follow(bossToggle, EToggleType.Boss);
        Follow(normalToggle, EToggleType.Normal);
        Follow(etcToggle, EToggleType.Etc);
    }

    private void Follow(Toggle toggle, EToggleType type) =>
        toggle.OnChange.Prepend(toggle.IsOn).Where(static isOn => isOn).Subscribe(_ => ShowMonsters(type)).DisposeOnHide(this);

    private void ShowMonsters(EToggleType type)
    {
        dataProvider.CellDataInfos.Clear();
        dataProvider.CellDataInfos.AddRange(
            tableFacade.GetTable<TableMobInfo>().Where(row => row.type == (int)type).Select(static row => new MonsterCellInfo(row))
        );
        dataProvider.Refresh().FireAndForget();
    }

    private sealed class MonsterCellInfo(tc_mob_info monster) : CellDataInfo
    {
        public override string Identifier => monster.type == (int)EToggleType.Normal ? "normal" : "boss";

        public tc_mob_info Monster => monster;
    }
}

/// <summary>One of them, and what to do about it.</summary>
public sealed class SlotMonsterInfoPresenter : Presenter<tc_mob_info>
{
    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly Image image = null!;

    [Part]
    private readonly TextSetter nameText = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetter infoText = null!;

    protected override void OnSetup(tc_mob_info monster)
    {
        image.SetSprite(spriteAssetContainer, monster.rid_img);
        nameText.SetText(monster.sid_name);
        titleText.SetText(monster.sid_title);
        infoText.SetText(monster.sid_info);
    }
}
