namespace Vorn.Tiel.UI;

using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The hit points of a raid's boss, one bar for each of its phases, and the boxes that wait behind them.</summary>
[JoinsParts]
public sealed class RaidBossHPBar : Presenter<IInGameBossRaidModel>
{
    [Part]
    private readonly BarImageScaler phase01HpBar = null!;

    [Part]
    private readonly BarImageScaler phase02HpBar = null!;

    [Part]
    private readonly BarImageScaler phase03HpBar = null!;

    [Part]
    private readonly StateActivator? reward01;

    [Part]
    private readonly StateActivator? reward02;

    [Part]
    private readonly StateActivator? reward03;

    [Part]
    private readonly SceneObject? weak;

    /// <summary>Phases whose boxes are open.</summary>
    private int received;

    protected override void OnSetup(IInGameBossRaidModel raidBossHp)
    {
        received = 0;
        reward01?.SetState("Closed");
        reward02?.SetState("Closed");
        reward03?.SetState("Closed");
        raidBossHp
            .IsBossMobReady.Where(static isReady => isReady)
            .Take(1)
            .Subscribe(_ => raidBossHp.HP.Subscribe(hp => ShowHp(hp, raidBossHp)).DisposeOnHide(this))
            .DisposeOnHide(this);
        raidBossHp.IsBossWeak.Subscribe(isWeak => weak.SetActiveIfNotNull(isWeak)).DisposeOnHide(this);
    }

    private static float GetRate(long hp, long from, long to) =>
        hp <= from ? 0
        : hp >= to ? 1
        : (hp - from) / (float)(to - from);

    private void ShowHp(long hp, IInGameBossRaidModel boss)
    {
        phase01HpBar.Rate = GetRate(hp, boss.Phase02Hp, boss.MaxHP);
        phase02HpBar.Rate = GetRate(hp, boss.Phase03Hp, boss.Phase02Hp);
        phase03HpBar.Rate = GetRate(hp, 0, boss.Phase03Hp);
        var complete = boss.CompletePhase;
        for (; received < complete; received++)
            Open(
                received == 0 ? reward01
                : received == 1 ? reward02
                : reward03
            );
    }

    private static void Open(StateActivator? box)
    {
        box?.SetState("Open");
        box?.Area.Play(Movement.Reward);
    }
}

/// <summary>Who the boss of a raid is.</summary>
[JoinsParts]
public sealed class RaidBossPortraitPresenter : Presenter<GameMode>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly FigureView? portrait;

    [Part]
    private readonly TextSetter? bossName;

    protected override void OnSetup(GameMode gameMode)
    {
        var raid = tableFacade.GetTable<TableRaid>()[gameMode.GetAttr_Int(GameModeAttr.id_raid)];
        bossName.SetTextIfNotNull(tableFacade.GetTable<TableMob>()[raid.id_mob].sid_name);
        portrait?.Id = raid.id_mob;
    }
}

/// <summary>Until a fallen tower stands again.</summary>
[JoinsParts]
public sealed class TowerResurrectionPresenter : Presenter<ReadOnlyReactiveProperty<float>>
{
    [Part]
    private readonly TextSetterForTime timeSetter = null!;

    protected override void OnSetup(ReadOnlyReactiveProperty<float> remainedResurrectionSec) =>
        remainedResurrectionSec.Subscribe(timeSetter, static (left, text) => text.SetText((int)left)).DisposeOnHide(this);
}
