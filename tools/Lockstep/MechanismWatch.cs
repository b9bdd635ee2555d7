namespace Vorn.Tiel.Host.Lockstep;

using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Network;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>Sees from outside what happens in one battle, and tells the coverage when the battle is over.</summary>
internal sealed class MechanismWatch : IDisposable
{
    private readonly Coverage coverage;
    private readonly Host host;
    private readonly Dictionary<object, int> seen = [];
    private readonly Dictionary<int, (IMessage Request, ConstCard? Source, UnitData? Target)> asked = [];
    private readonly HashSet<int> refused = [];
    private readonly Dictionary<UnitData, UnitStateReason> reasons = [];
    private readonly HashSet<(int IdUser, int IdCard)> cards = [];
    private int lastSchedule;
    private int lastMob;

    public MechanismWatch(Coverage coverage, LockstepBattle battle)
    {
        this.coverage = coverage;
        host = battle.Host;
        host.DoSendMessage += OnMessage;
        host.OnError += (idUser, _) => refused.Add(idUser);
        battle.OnStep += OnStep;
        foreach (var client in battle.Clients)
            client.OnSendPacket += OnRequest;
        foreach (var player in host.GetGameData().GetPlayerEnumerable())
            Watch(player);
    }

    public void Dispose() => coverage.Add(seen);

    private void Watch(PlayerData player)
    {
        SawCard(player, player.World.Tower.IdTower);
        var board = player.World.Board;
        board.OnUnitJob += unit => Saw(unit.ConstCard!.JobType);
        board.OnUnitReflectionAttack += (_, type, _, _, _, _) => Saw(type);
        board.OnGrowUpGuarantee += (unit, _) =>
        {
            Saw(unit.UnitConstCard!.GrowUpType);
            Saw(unit.ConstCard!.GrowUpGuaranteeActionType);
        };
        player.World.OnProjNew += shot =>
        {
            Saw(shot.ConstProj.DamageAreaType);
            if (shot.ConstProj.ProjExtraActionOnHitMob is { } extra)
                Saw(extra.ProjExtraActionBehaveType);
            if (shot.DamageResultType.HasFlag(DamageResultType.Critical))
            {
                var card = board.GetUnit(shot.CellIndex)?.ConstCard;
                Saw(card?.CriticalActionType ?? CriticalActionType.None);
                Saw(card?.CriticalActionSubType ?? CriticalActionType.None);
            }
        };
        player.World.OnHostProjNew += shot => Saw(shot.ConstProj.DamageAreaType);
        player.World.Road.OnObstacleNew += obstacle => Saw(obstacle.ConstObstacle.ObstacleType);
        player.World.Road.OnMobDie += (mob, _, _, _) =>
        {
            // Those whose skill is their end.
            if (mob.ConstMob.Boss is { TimeControl: null })
                Saw(mob.IdMob);
        };
    }

    private void OnMessage(HostMsgType type, ByteString data)
    {
        switch (SyncDataUtils.Create(type, data))
        {
            case EventTowerSkill skill:
                Saw((TowerSkillType)skill.TowerSkillType);
                break;
            case EventUseUsable { Result: (int)UsableResult.Success } item:
                Saw((UsableType)item.UsableType);
                break;
        }
    }

    private void OnRequest(HostPacket packet)
    {
        var type = packet.Type;
        var data = packet.Data;
        if (type == HostMsgType.BotRequestMessage)
        {
            var envelope = BotRequestMessage.Parser.ParseFrom(data);
            (type, data) = ((HostMsgType)envelope.RequestType, envelope.RequestMessage);
        }

        if (SyncDataUtils.Create(type, data) is not { } request || host.GetGameData().GetPlayer(packet.SenderId) is not { } player)
            return;

        var action = request as RequestCardAction;
        var source = action == null ? null : player.World.Board.GetUnit(action.Source)?.ConstCard;
        asked[packet.SenderId] = (request, source, action == null ? null : player.World.Board.GetUnit(action.Target));
    }

    private void OnStep()
    {
        foreach (var (idUser, (request, source, target)) in asked)
        {
            if (!refused.Contains(idUser))
                SawRequest(host.GetGameData().GetPlayer(idUser)!, request, source, target);
        }

        asked.Clear();
        refused.Clear();
        var state = host.GetGameData().GetSyncData();
        foreach (var (serial, schedule) in state.Schedules)
        {
            if (serial > lastSchedule)
                SawPlanned(schedule);
        }

        lastSchedule = state.Schedules.Count == 0 ? lastSchedule : Math.Max(lastSchedule, state.Schedules.Keys.Max());
        foreach (var player in host.GetGameData().GetPlayerEnumerable())
        {
            foreach (var unit in player.World.Board.GetUnitEnumerable())
            {
                if (reasons.GetValueOrDefault(unit) == unit.StateReason)
                    continue;

                Saw(reasons[unit] = unit.StateReason);
                if (unit.ConstCard is { } card)
                {
                    Saw(card.ExpireActionType);
                    SawCard(player, card.IdCard);
                }

                foreach (var action in unit.UnitConstCard?.ExpireActions ?? [])
                    Saw(action.ExpireActionType);
            }
        }

        WatchNewMobs();
    }

    /// <summary>What its attributes and runes do. A derived card has the runes of the one that it comes from.</summary>
    private void SawCard(PlayerData player, int idCard)
    {
        if (!cards.Add((player.IdUser, idCard)))
            return;

        foreach (var word in AttributeWords.Find(idCard, host.GetGameData().RuleType))
            Saw(word);
        if (player.CardRunes.TryGetValue(player.Deck.CardStats.GetOriginIdCard(idCard), out var runes))
        {
            foreach (var key in runes.Runes.Keys)
                Saw((RuneBuffKey)key);
        }
    }

    private void SawRequest(PlayerData player, IMessage request, ConstCard? source, UnitData? target)
    {
        switch (request)
        {
            case RequestCardAction when source != null:
                Saw(source.ActionType);
                if (target is { StateReason: UnitStateReason.CombineTgt, ConstCard: { } card })
                {
                    Saw(card.CombineActionType);
                    Saw(source.SrcCombineActionType);
                }

                break;
            case RequestCardSkill skill when player.Deck.GetSlotByCard(skill.IdCard) is { } slot:
                Saw(slot.GetConstCard(slot.IdCard, slot.Lv, 1, 1)!.CardSkill.CardSkillType);
                break;
        }
    }

    private void SawPlanned(ScheduleSyncData schedule)
    {
        Saw((HostMsgType)schedule.EventType);
        switch (SyncDataUtils.Create((HostMsgType)schedule.EventType, schedule.EventData))
        {
            case ScheduleExpireAction expire:
                Saw((ExpireActionType)expire.ExpireActionType);
                break;
            case ScheduleKeikaMaskChangeIndex move:
                Saw((KeikaMaskChangeIndexReason)move.Reason);
                break;
        }
    }

    private void WatchNewMobs()
    {
        var last = lastMob;
        foreach (var player in host.GetGameData().GetPlayerEnumerable())
        {
            foreach (var mob in player.World.Road.GetMobDataEnumerable())
            {
                if (mob.SnMob <= lastMob)
                    continue;

                last = Math.Max(last, mob.SnMob);
                Saw(mob.CreateType);
                if (mob.ConstMob.Boss is { TimeControl: not null } or ConstMob.RaidBossParam)
                    mob.OnSkillStart += (boss, _, _, _) => Saw(boss.IdMob);
                else if (mob.ConstMob is { Boss: not null, Speed: 0 })
                    Saw(mob.IdMob);
            }
        }

        lastMob = last;
    }

    private void Saw(object mechanism) => seen[mechanism] = seen.GetValueOrDefault(mechanism) + 1;
}
