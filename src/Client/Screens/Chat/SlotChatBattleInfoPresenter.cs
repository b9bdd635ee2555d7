#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotChatBattleInfoPresenter : Presenter<ClanMessage, SlotChatBattleInfoPresenter.EType>
{
    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetter? timeText;

    [Part]
    private readonly TextSetter? stateText;

    [Part]
    private readonly TextSetter? waveText;

    [Part]
    private readonly SceneObject pvpIconRoot = null!;

    [Part]
    private readonly SceneObject infIconRoot = null!;

    [Part]
    private readonly SceneObject raceTrackIconRoot = null!;

    [Part]
    private readonly NickNameSetter p1NickNameSetter = null!;

    [Part]
    private readonly SlotProfileCardPresenter? p1TowerSlot;

    [Part]
    private readonly SlotProfileCardPresenter[] p1UnitSlots = [];

    [Part]
    private readonly SceneObject p1WinRoot = null!;

    [Part]
    private readonly Button p1MasteryButton = null!;

    [Part]
    private readonly NickNameSetter p2NickNameSetter = null!;

    [Part]
    private readonly SlotProfileCardPresenter? p2TowerSlot;

    [Part]
    private readonly SlotProfileCardPresenter[] p2UnitSlots = [];

    [Part]
    private readonly SceneObject p2WinRoot = null!;

    [Part]
    private readonly Button p2MasteryButton = null!;

    protected override void OnSetup(ClanMessage clanMessage, SlotChatBattleInfoPresenter.EType type) => throw new NotImplementedException();

    public enum EType { }
}
