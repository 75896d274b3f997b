/*
 * Gives the squad tests a server with several clients on the main menu and the steps they share.
 * Create, Invite, Accept and GetReady follow each other in this order, and Formed runs them all.
 * SetOff and Fight then start from a formed squad. The steps wait for their effect, often on both
 * sides, so that the next may follow at once, while the static helpers read or check the state of
 * one client.
 */
using System.Text.Json.Nodes;
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Squads;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Tests.Server;

namespace Jorvat.Tests.Squads;

/// <summary>Veterans on the main menu, of whom the first will be the captain. Their ids count from 1.</summary>
sealed class SquadRig : IDisposable
{
    /// <summary>
    /// Part of a fault's text, which tests expect when they cut the link to the relay.
    /// </summary>
    public const string Reconnecting = "Reconnecting to the squad";

    readonly ScratchFolder serverFolder = new();

    public SquadRig(int players = 2, int seed = 1, Action<JsonObject>? tune = null)
    {
        Bed = new(
            seed,
            settings =>
                settings with
                {
                    DataFolder = serverFolder.Path,
                    EditTuning = tuning =>
                    {
                        // Sales and quests are taken out before the test's own tuning runs, so
                        // that tuning has the last word.
                        BackendRig.NoSales(tuning);
                        tuning["battles"]!["quests"] = new JsonArray();
                        tune?.Invoke(tuning);
                    },
                }
        );
        All = [.. Enumerable.Range(0, players).Select(_ => Bed.Join())];
        PlayAll("until page MainMenu wait 1");
    }

    public Testbed Bed { get; }
    public GameClient[] All { get; }
    public GameClient Captain => All[0];
    public GameClient Mate => All[1];
    public GameClient[] Mates => All[1..];

    public static bool Shows(GameClient player, string name) => player.Get(() => ScreenReport.IsShown(name));

    /// <summary>
    /// Sorted, because the order of the members may differ from client to client.
    /// </summary>
    public static int[] MembersOf(GameClient player) =>
        player.Get(() => SquadFacade.Players.Select(member => member.ID).Order().ToArray());

    public static RelaySquadController.State StateOf(GameClient player) =>
        player.Get(() => SquadFacade.SquadController!.GetCurrentState());

    /// <summary>Waits for a box, which must hold that text, and closes it.</summary>
    public static void Reads(GameClient player, string key, double within = 10, string? name = null)
    {
        player.Until(() => MessageBox.IsShown, within);
        // The expected text is looked up on the player's own client, so the tests name a key and
        // no wording.
        Assert.Equal(player.Get(() => Localizer.GetText(key, name)), player.Get(() => MessageBox.Instance!.data!.text));
        player.Play("wait 0.5 click btnOk");
    }

    public static void IsAlone(GameClient player)
    {
        Assert.Empty(MembersOf(player));
        Assert.False(player.Get(() => Multiplayer.IsConnected));
        Assert.False(Shows(player, "SquadPanel"));
    }

    public static void OpenWindow(GameClient player) => player.Play("click btnSquad wait 0.2");

    public void PlayAll(string steps)
    {
        // All clients begin before any is waited for, so they act at the same time. Calling Play
        // for each would run them one after another.
        Array.ForEach(All, player => player.Begin(steps));
        Bed.Finish();
    }

    public void SpoilNetwork()
    {
        Bed.Network.Delay = TimeSpan.FromMilliseconds(200);
        Bed.Network.Loss = 0.05;
    }

    public void Create()
    {
        OpenWindow(Captain);
        Captain.Until(() => ScreenReport.IsShown("btnSquadAdd"), 10);
    }

    /// <summary>Without the chat: any answer of the backend brings the invitation.</summary>
    public void Invite(GameClient guest)
    {
        var id = guest.Get(() => ProfileInfo.profileId);
        Captain.Do(() => SquadFacade.SendInviteTo(new(id, "guest")));
        Reads(Captain, "lblSquadInviteSend", name: "guest");
        guest.Do(() => ProfileInfo.SaveToServer());
        guest.Play("wait 0.5");
    }

    public void Accept(GameClient guest)
    {
        var id = guest.Get(() => ProfileInfo.profileId);
        guest.Play("click btnSquadAccept");
        guest.Until(() => ScreenReport.IsShown("btnSquadReady"), 10);
        // The guest's own window is not enough: the captain must know the member too before the
        // next step relies on him.
        Captain.Until(() => SquadFacade.ContainsPlayer(id), 10);
    }

    public SquadRig Formed(bool isReady = true)
    {
        Create();
        // One mate is in before the next is invited, so the captain never has boxes for two of
        // them.
        foreach (var mate in Mates)
        {
            Invite(mate);
            Accept(mate);
        }
        if (isReady)
            GetReady();
        return this;
    }

    public void GetReady(GameClient? only = null)
    {
        foreach (var mate in only is null ? Mates : [only])
        {
            OpenWindow(mate);
            mate.Play("click btnSquadReady");
        }
        // Waits for the whole squad even if only one mate pressed the button, so the others must
        // be ready already.
        Captain.Until(() => SquadFacade.IsAllPlayersReady, 10);
    }

    public void OpenMapPage()
    {
        Captain.Play("click btnToBattle until page MapSelection wait 1");
        Assert.All(Mates, mate => Assert.Equal(RelaySquadController.State.BattlePreparingState, StateOf(mate)));
    }

    /// <summary>The captain chooses a map and presses the last button.</summary>
    public void SetOff(int map = 701)
    {
        Captain.Play($"choose {map} Team");
        Captain.Until(() => Multiplayer.InRoom, 10);
        Captain.Play("wait 0.5 click ConsumablesPage/btnToBattle");
    }

    public void Fight(int map = 701)
    {
        SetOff(map);
        Array.ForEach(All, player => player.Until(() => BattleController.PlayerInBattle, 60));
        Bed.Pass(2);

        var places = All.Select(player =>
            player.Get(() => (Multiplayer.Room!.Name, BattleController.MyVehicle!.data.teamId))
        );
        // All clients must name the same room and team, so one distinct pair remains.
        Assert.InRange(Assert.Single(places.Distinct()).teamId, 0, 1);
        // Each client counts for itself and includes its own player: in a squad of three, all
        // three must see 3.
        Array.ForEach(All, player => player.Until(() => MatesOnOwnTeam() == SquadFacade.Players.Count, 5));
    }

    public void Dispose()
    {
        // The server goes first, because it works in the folder.
        Bed.Dispose();
        serverFolder.Dispose();
    }

    static int MatesOnOwnTeam() =>
        BattleController.allVehicles.Values.Count(tank =>
            !tank.IsBot
            && SquadFacade.ContainsPlayer(tank.data.profileId)
            && tank.data.teamId == BattleController.MyVehicle!.data.teamId
        );
}
