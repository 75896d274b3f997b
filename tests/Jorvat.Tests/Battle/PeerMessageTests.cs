using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Battle;

/// <summary>Says each message between players as it should be said, and forges it in each way that its row forbids.</summary>
public sealed class PeerMessageTests
{
    const int Master = 1;
    const int Guest = 2;

    /// <summary>The one who hears.</summary>
    const int Self = 3;

    const int Nobody = 9;
    const int Bot = 901;
    const int Jammer = 8;
    const int Flood = 150;

    /// <param name="MayCome">Those of the master, the guest and nobody whom the receiver believes.</param>
    /// <param name="Admitted">How many of a flood are heard.</param>
    /// <param name="OutOfBounds">The message with values that nobody may send.</param>
    sealed record Case(EventId Id, EventInfo Message, int[] MayCome, int Admitted, params EventInfo[] OutOfBounds);

    /// <summary>Inside the client.</summary>
    static Case[] Cases =>
        [
            new(EventId.ShellHit, HitOf(5), [Guest], 100, HitOf(-5), HitOf(5, (ShellType)77), HitOf(5, at: float.NaN)),
            new(EventId.ShellHit, new Hit(Self, 5, Bot, default, default).Pack(), [Master], 100),
            new(
                EventId.TankTakesDamage,
                DamageOf(5),
                [Guest],
                100,
                DamageOf(-5),
                DamageOf(5, (ShellType)77),
                new EventInfo_U(Self, 5)
            ),
            new(EventId.TankKilledInfo, new LastHit(Guest, ShellType.Usual).Pack(), [Guest], 60),
            new(EventId.TankKilled, new Kill(Guest, Self).Pack(), [Guest], 100),
            new(EventId.TankKilled, new Kill(Bot, Self).Pack(), [Master], 100),
            new(EventId.StartBurstFire, new Shot(Guest, ShellType.Usual).Pack(), [Guest], 60),
            new(
                EventId.ConsumableUsed,
                new SupplyUse(Guest, Jammer).Pack(),
                [Guest],
                60,
                new SupplyUse(Guest, 777).Pack()
            ),
            new(
                EventId.TankEffectRequest,
                new EffectStart(Self, Jamming).Pack(),
                [Guest, Master, Nobody],
                GameData.consumableInfos[Jammer].maxInBattle,
                new EffectStart(Self, Endless).Pack()
            ),
            new(
                EventId.TankEffectApply,
                new EffectStart(Guest, Jamming).Pack(),
                [Guest],
                60,
                new EffectStart(Guest, Endless).Pack()
            ),
            new(EventId.TankEffectCancelled, new EffectEnd(Guest, 1).Pack(), [Guest], 60),
            new(EventId.TryingTakeItem, new BonusTouch(7, Guest).Pack(), [Guest, Master], 100),
            new(
                EventId.ItemTaken,
                new BonusTaken(BonusType.Gold, 1, Self).Pack(),
                [Master],
                100,
                new BonusTaken((BonusType)77, 1, Self).Pack(),
                new BonusTaken(BonusType.Gold, -1, Self).Pack()
            ),
            new(EventId.GoldRushPlayerStakes, Number(1), [Guest, Master, Nobody], 100, Number(0)),
            new(
                EventId.FirstRequestToMaster,
                new TeamRequest(Tank(Guest).data, [Self]).Pack(),
                [Guest],
                100,
                new TeamRequest(Tank(Guest).data, new int?[MatchMaker.MaxPlayersPerTeam]).Pack(),
                new EventInfo_U(Tank(Guest).data, "me"),
                new EventInfo_U("me")
            ),
            new(EventId.TakeYourTeamId, Number(1), [Master], Flood, Number(2), Number(-2)),
            new(EventId.SpawnPointRequest, new SpawnRequest(0, Guest).Pack(), [Guest], 100),
            new(EventId.SpawnPointResponse, Number(0), [Master], Flood),
            new(EventId.NormalDisconnectNotice, Number(Guest), [Guest], 100),
            new(EventId.MasterDisconnectAnswer, new EventInfo_SimpleEvent(), [Master], Flood),
            new(EventId.TankOutOfTime, Number(Guest), [Guest], Flood),
            new(EventId.PlayerKickout, Number(Guest), [Guest], Flood),
            new(
                EventId.BattleChatCommand,
                new ChatCommand(Guest, BattleChatCommands.Id.Thanks).Pack(),
                [Guest],
                60,
                new ChatCommand(Guest, (BattleChatCommands.Id)99).Pack(),
                new EventInfo_U($"{Guest}", null)
            ),
        ];

    static VehicleEffect Jamming => GameData.consumableInfos[Jammer].effects![0];

    static VehicleEffect Endless =>
        new(1, Jamming.Type, Jamming.ModType, Jamming.ModValue, float.NaN, 0, BonusType.Consumable, default, Jammer);

    [Fact]
    public void A_message_is_heard_only_from_whom_it_may_come_in_bounds_and_in_measure()
    {
        using var rig = new BattleRig();
        var receiver = rig.Enter(GameData.GameMode.Deathmatch, rig.InHangar(), rig.InHangar(), rig.InHangar())[2];

        receiver.Do(() =>
        {
            var rows = PeerMessages.All.Select(row => (row.Id, row.HasBounds));
            var covered = Cases.GroupBy(told => told.Id, told => told.OutOfBounds.Length > 0);
            // Of what is listed here, a case is missing below, or one that is out of bounds.
            Assert.Empty(rows.Except(covered.Select(cases => (cases.Key, cases.Contains(true)))));
        });
        for (var i = 0; i < receiver.Get(() => Cases.Length); i++, Rest(seconds: 6))
            receiver.Do(() =>
                Assert.Equal(
                    (Cases[i].Id, Cases[i].Admitted),
                    (Cases[i].Id, Heard(Cases[i], Cases[i].Message, Cases[i].MayCome[0], Flood))
                )
            );
        Rest(seconds: 60);
        receiver.Do(() => Assert.All(Cases, AssertFair));
        // All that asks for an answer draws on one allowance, and what is only shown on another.
        receiver.Do(() =>
        {
            var (hits, touches, shots) = (
                CaseOf(EventId.ShellHit),
                CaseOf(EventId.TryingTakeItem),
                CaseOf(EventId.StartBurstFire)
            );
            Heard(hits, hits.Message, Guest, Flood);
            Assert.Equal((0, 1), (Heard(touches, touches.Message, Guest), Heard(shots, shots.Message, Guest)));
        });

        // Until the senders have their allowance again, in leaps that are too short for the relay to take anybody for gone.
        void Rest(int seconds)
        {
            for (; seconds > 0; seconds -= 3, rig.Bed.Pass(0.1))
                rig.Bed.Skip(TimeSpan.FromSeconds(3));
        }
    }

    static Case CaseOf(EventId id) => Cases.First(told => told.Id == id);

    static void AssertFair(Case told)
    {
        int[] senders = [Master, Guest, Nobody];
        Assert.Equal(told.MayCome.Order(), senders.Where(sender => Heard(told, told.Message, sender) > 0));
        Assert.All(
            told.OutOfBounds,
            forged => Assert.DoesNotContain(senders, sender => Heard(told, forged, sender) > 0)
        );
    }

    /// <summary>How often the receiver's handlers hear a message that arrives so many times at once.</summary>
    static int Heard(Case told, EventInfo message, int sender, int times = 1)
    {
        var heard = 0;
        Dispatcher.Subscribe(told.Id, Hear, priority: 0);
        var bytes = Dispatcher.RelayEventAdapter.SerializeAdapter(new(told.Id, message));
        for (var i = 0; i < times; i++)
            Dispatcher.OnRelayEvent(
                new(Dispatcher.DISPATCHER_EVENT_CODE, Dispatcher.RelayEventAdapter.DeserializeAdapter(bytes), sender)
            );
        Dispatcher.Unsubscribe(told.Id, Hear);
        return heard;

        void Hear(EventId _, EventInfo? info)
        {
            heard++;
            info!.CancelForNextPriority();
        }
    }

    static EventInfo HitOf(int damage, ShellType shell = ShellType.Usual, float at = 0) =>
        new Hit(Self, damage, Guest, shell, new(at)).Pack();

    static EventInfo DamageOf(int damage, ShellType shell = ShellType.Landmine) =>
        new DamageTaken(Self, damage, Guest, shell, Vector3.Zero).Pack();

    static EventInfo Number(int value) => new EventInfo_I(value);
}
