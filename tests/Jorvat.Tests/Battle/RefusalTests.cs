using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Relay.Client;
using Jorvat.Relay.Hub;
using Jorvat.Relay.Transports;
using static Jorvat.Tests.Battle.BattleRig;

namespace Jorvat.Tests.Battle;

public sealed class RefusalTests
{
    public enum Trouble
    {
        RelayRefuses,
        RoomIsRefused,
        BackendRefuses,
        MasterIsSilent,
        PingIsTooHigh,
    }

    [Theory]
    [
        InlineData(Trouble.RelayRefuses),
        InlineData(Trouble.RoomIsRefused),
        InlineData(Trouble.BackendRefuses),
        InlineData(Trouble.MasterIsSilent),
        InlineData(Trouble.PingIsTooHigh)
    ]
    public void Trouble_leads_back_to_the_hangar_with_a_message(Trouble trouble)
    {
        using var rig = new BattleRig();
        var player = rig.InHangar();
        player.ExpectedFaults.AddRange(["connection to the relay was lost", "/battle/start"]);
        switch (trouble)
        {
            case Trouble.RelayRefuses:
                player.Do(() => Multiplayer.Settings.SessionToken = () => "stolen");
                break;
            case Trouble.RoomIsRefused:
                var crowded = new MemoryNetwork(rig.Bed.Clock, HubSettings.Trusting with { MaxRooms = 0 });
                player.Do(() =>
                {
                    Multiplayer.Disconnect();
                    Multiplayer.Transport = crowded.Connect;
                });
                break;
            case Trouble.BackendRefuses:
                rig.Bed.Backend.Edit(1, account => account.Fuel = 0);
                break;
            case Trouble.MasterIsSilent:
                var master = rig.Enter(GameData.GameMode.Team, rig.InHangar())[0];
                master.Do(() =>
                    Dispatcher.Subscribe(
                        EventId.FirstRequestToMaster,
                        (_, request) => request!.CancelForNextPriority(),
                        priority: 1
                    )
                );
                break;
            case Trouble.PingIsTooHigh:
                rig.Bed.Network.Delay = TimeSpan.FromMilliseconds(450);
                break;
        }

        SetOff(player, GameData.GameMode.Team);
        player.Until(() => BattleController.Instance is not null && MessageBox.IsShown, 40);
        var reason =
            trouble == Trouble.BackendRefuses ? "There is not enough fuel" : "The connection to the server was lost";
        Assert.StartsWith(reason, player.Get(() => MessageBox.Instance!.data!.text));
        player.Play("wait 1 click btnOk");
        player.Until(() => HangarController.Instance is { IsInitialized: true });

        Assert.False(player.Get(() => GameData.InBattle || Multiplayer.InRoom));
        if (trouble != Trouble.MasterIsSilent)
            return;
        rig.Enter(GameData.GameMode.Team, player);
        Assert.Equal(1, player.Get(() => Multiplayer.Room!.PlayerCount));
    }

    [Fact]
    public void A_master_who_names_no_spawn_point_holds_a_newcomer_up_only_once_and_briefly()
    {
        using var rig = new BattleRig();
        var (master, player) = (rig.InHangar(), rig.InHangar());
        rig.Enter(GameData.GameMode.Deathmatch, master);
        master.Do(() =>
            Dispatcher.Subscribe(
                EventId.SpawnPointRequest,
                (_, request) => request!.CancelForNextPriority(),
                priority: 1
            )
        );

        rig.Enter(GameData.GameMode.Deathmatch, player);
        Assert.Equal(2, player.Get(() => Multiplayer.Room!.PlayerCount));
        player.Play("go home");
        rig.Enter(GameData.GameMode.Deathmatch, player);

        Assert.Equal(1, player.Get(() => Multiplayer.Room!.PlayerCount));
    }

    [Fact]
    public void Rooms_whose_places_are_kept_for_nobody_shut_no_map()
    {
        using var rig = new BattleRig();
        var player = rig.InHangar();
        OpenSilentRooms(
            rig,
            player,
            GameData.GameMode.Deathmatch,
            3,
            [.. Enumerable.Range(0, 9).Select(i => $"nobody {i}")]
        );
        List<bool> requests = [];
        player.Do(() => SignalManager.Bus.Subscribe<BattleJoinedSignal>(() => requests.Add(true)));

        rig.Enter(GameData.GameMode.Deathmatch, player);

        Assert.Equal((3, 4), (requests.Count, rig.Bed.Network.RoomCount));
    }

    [Fact]
    public void A_lobby_full_of_silent_rooms_costs_a_player_two_tries()
    {
        using var rig = new BattleRig();
        var player = rig.InHangar();
        player.ExpectedFaults.Add("connection to the relay was lost");
        OpenSilentRooms(rig, player, GameData.GameMode.Team, 5);

        var tries = 0;
        do
        {
            tries++;
            SetOff(player, GameData.GameMode.Team);
            player.Until(() => BattleController.PlayerInBattle || MessageBox.IsShown, 40);
            if (player.Get(() => MessageBox.IsShown))
                player.Play("wait 1 click btnOk").Until(() => HangarController.Instance is { IsInitialized: true });
        } while (!player.Get(() => BattleController.PlayerInBattle));

        Assert.Equal(3, tries);
    }

    [Fact]
    public void A_player_whom_his_chosen_room_turns_away_gets_another()
    {
        using var rig = new BattleRig(tuning => Rules(tuning)["battleRoomLifetime"] = 0.05);
        var (first, second) = (rig.InHangar(), rig.InHangar());
        first.Do(() => RoomInfoManager.SelectedRooms[GameManager.MapId.scnb_Jorvat_1] = "no longer listed");
        rig.Enter(GameData.GameMode.Deathmatch, first);
        Assert.Equal(
            ("no longer listed", 1),
            first.Get(() => (Multiplayer.Room!.Name, Multiplayer.Room.Properties.Get<int>(RoomKeys.Level)))
        );
        first.Until(() => !Multiplayer.Room!.IsOpen, 5);
        var closed = first.Get(() => Multiplayer.Room!.Name);

        second.Do(() => RoomInfoManager.SelectedRooms[GameManager.MapId.scnb_Jorvat_1] = closed);
        rig.Enter(GameData.GameMode.Deathmatch, second);

        Assert.Equal(2, rig.Bed.Network.RoomCount);
    }

    [Fact]
    public void Room_lists_that_come_while_a_room_is_asked_for_start_no_second_request()
    {
        using var rig = new BattleRig();
        var player = rig.InHangar();
        List<bool> requests = [];
        player.Do(() => SignalManager.Bus.Subscribe<BattleJoinedSignal>(() => requests.Add(true)));
        rig.Bed.Network.Delay = TimeSpan.FromMilliseconds(100);
        SetOff(player);
        player.Until(() => requests.Count > 0);

        for (var frame = 0; frame < 5; frame++, rig.Bed.Tick())
            player.Do(() => Dispatcher.Send(EventId.RelayRoomListReceived, new EventInfo_SimpleEvent()));

        player.Until(() => BattleController.PlayerInBattle);
        Assert.Equal((1, 1), (requests.Count, rig.Bed.Network.RoomCount));
    }

    [Fact]
    public void Two_newcomers_at_once_cannot_share_the_last_place()
    {
        using var rig = new BattleRig(tuning => Rules(tuning)["maxPlayers"] = 3);
        rig.Bed.Network.Delay = TimeSpan.FromMilliseconds(100);
        GameClient[] newcomers = [rig.InHangar(), rig.InHangar()];
        var master = rig.Enter(GameData.GameMode.Team, rig.InHangar())[0];

        foreach (var player in newcomers)
        {
            player.ExpectedFaults.Add("connection to the relay was lost");
            SetOff(player, GameData.GameMode.Team);
        }
        rig.Bed.Pass(12);

        Assert.Equal([1, 1], master.Get(() => MatchMaker.CountTeamMembers(livePlayers: true)));
        Assert.Equal(
            [false, true],
            newcomers.Select(player => player.Get(() => BattleController.PlayerInBattle)).Order()
        );
    }

    [Fact]
    public void Forged_and_damaged_messages_of_a_peer_change_nothing()
    {
        using var rig = new BattleRig();
        var (master, forger) = rig.Duel();
        var gold = master.Get(() =>
            Multiplayer
                .SpawnForRoom(
                    "Jorvat/Bonus_Gold",
                    SpawnPoints.instance!.GetRandomPoint(1, 0, false).Position,
                    Quaternion.Identity,
                    new BonusItem.BonusInfo(1, 0, Multiplayer.Time)
                )!
                .Id
        );
        var before = master.Get(Snapshot);

        forger.Do(() =>
        {
            (EventId, EventInfo)[] forgeries =
            [
                (EventId.ItemTaken, new EventInfo_III((int)BonusType.Gold, 500, 1)),
                (EventId.TryingTakeItem, new EventInfo_II(gold, 1)),
                (EventId.TankOutOfTime, new EventInfo_I(1)),
                (EventId.TakeYourTeamId, new EventInfo_I(1)),
                (EventId.MasterDisconnectAnswer, new EventInfo_SimpleEvent()),
                (EventId.GoldRushPlayerStakes, new EventInfo_I(int.MinValue)),
                (EventId.SpawnPointRequest, new EventInfo_II(77, 2)),
                (EventId.FirstRequestToMaster, new EventInfo_U(new TankData { playerId = 7 })),
                (EventId.FirstRequestToMaster, new EventInfo_U("nobody")),
            ];
            foreach (var (id, info) in forgeries)
                Dispatcher.Send(id, info, Dispatcher.EventTargetType.ToOthers);
            Multiplayer.SetOwnProperties(
                new()
                {
                    ["hl"] = -1,
                    ["kl"] = "many",
                    ["sp"] = float.NaN,
                    ["mar"] = 0,
                    ["sc"] = 1e30f,
                }
            );
            Multiplayer.Spawn(
                "Jorvat/Bonus_Gold",
                Own.SceneObject.Position,
                Quaternion.Identity,
                new BonusItem.BonusInfo(99)
            );
            Multiplayer.Spawn("Jorvat/Shield", Vector3.Zero, Quaternion.Identity, 1, 3);
            Multiplayer.Spawn("Jorvat/Landmine", Vector3.Zero, Quaternion.Identity, 2, "mine");
        });
        var seen = new HashSet<string>();
        for (var frame = 0; frame < 30; frame++, rig.Bed.Tick())
            seen.Add(master.Get(Snapshot));

        Assert.Equal([before], seen);

        static string Snapshot() =>
            string.Join(
                ' ',
                BattleStatisticsManager.BattleStats["EarnedGold"],
                BattleStatisticsManager.BattleStats["ProperEndBattle"],
                GameManager.MatchedTeam,
                BattleConnectManager.Instance!.State,
                GoldRush.Leader,
                MatchMaker.CountTeamMembers(true)[0],
                BonusDispatcher.Instance!.BonusItems.Count,
                Stage.FindAll<BattleItem>().Length,
                Tank(2).Armor,
                Tank(2).Speed,
                Tank(2).statistics.kills,
                Tank(2).statistics.score
            );
    }

    /// <summary>Each has one client, who answers nobody.</summary>
    static void OpenSilentRooms(
        BattleRig rig,
        GameClient player,
        GameData.GameMode mode,
        int count,
        string[]? expectedUsers = null
    )
    {
        using var http = new HttpClient(rig.Bed.Backend.CreateHandler()) { BaseAddress = new("http://backend") };
        var (application, level) = player.Get(() =>
            (ClientSettings.Current.RelayAppId, MatchMaker.GetMatchmakingGroup(1))
        );
        for (var i = 0; i < count; i++)
        {
            var hostile = new WireClient(http);
            hostile.LoadOptions();
            var ghost = new RelayClient(rig.Bed.Clock, _ => { })
            {
                Transport = rig.Bed.Network.Connect,
                Settings =
                {
                    ApplicationId = application,
                    UserId = $"{hostile.Id}",
                    SessionToken = () => hostile.Token,
                },
            };
            ghost.Codec.Register(82, RoomCountryInfo.Serialize, RoomCountryInfo.Deserialize);
            ghost.Connect();
            for (; !ghost.InRoom; rig.Bed.Tick(), ghost.Update())
                if (ghost.IsReady)
                    ghost.CreateRoom(
                        new()
                        {
                            Capacity = 10,
                            ListedKeys = [RoomKeys.Map, RoomKeys.Mode, RoomKeys.Level, RoomKeys.Countries],
                            Properties = new()
                            {
                                [RoomKeys.Map] = (int)GameManager.MapId.scnb_Jorvat_1,
                                [RoomKeys.Mode] = (int)mode,
                                [RoomKeys.Level] = level,
                                [RoomKeys.Countries] = new RoomCountryInfo[] { new(), new() },
                            },
                        },
                        expectedUsers
                    );
        }
    }
}
