/*
 * Checks three helpers that show things on the map: the outline near its edge, scenery that
 * belongs to a game mode, and markers on the spawn points. The first test drives a real battle on
 * a Testbed, while the other two build small scenes under Isolated.Run and step them with
 * Isolated.Tick.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Onboarding;
using Jorvat.Playtest;
using Jorvat.Spares.Battle;
using static Jorvat.Game.Data.GameData;

namespace Jorvat.Tests.Battle;

public sealed class MapAidTests
{
    [Fact]
    public void The_edge_of_a_map_lights_up_ahead_of_its_wall()
    {
        using var bed = new Testbed();
        var driver = bed.Join().Play("battle 709 Deathmatch");
        // Puts the tank at x, waits for the outline to follow, and gives its opacity. A disabled
        // or missing grid counts as 0.
        float LightAt(float x)
        {
            driver.Do(() => BattleController.MyVehicle!.SceneObject.Position = new(x, 30, 0));
            driver.Play("wait 0.2");
            return driver.Get(() => Map.Instance!.outlineGrid is { Enabled: true } grid ? grid.Material!.Color.A : 0);
        }

        // The map is twice as long as it is wide, and ends 62 m from its middle.
        Assert.Equal(0, LightAt(30));
        // At 50 the edge is 12 m away and the grid partly visible; at 60 only 2 m remain and it is
        // fully opaque.
        Assert.InRange(LightAt(50), 0.4f, 0.9f);
        Assert.Equal(1, LightAt(60));
    }

    [Fact]
    public void Scenery_of_one_mode_shows_only_in_that_mode() =>
        Isolated.Run(() =>
        {
            var (flag, crate) = (SceneObject.Create("Flag"), SceneObject.Create("Crate"));
            ProfileInfo.accomplishedTutorials[Tutorials.battleTutorial] = true;
            gameModes = [GameMode.Team, GameMode.Deathmatch];
            GameData.Mode = GameMode.Team;
            new SceneObject("Modes")
                .With(
                    new GameModeObjectsSwitcher
                    {
                        objects = [new(GameMode.Team, [flag]), new(GameMode.Deathmatch, [crate])],
                    }
                )
                .Spawn();
            Isolated.Tick();
            Assert.Equal((true, false), (flag.IsActive, crate.IsActive));

            // No tick follows this change, so the switcher must react to the new mode at once and
            // not on its next update.
            GameData.Mode = GameMode.Deathmatch;

            Assert.Equal((false, true), (flag.IsActive, crate.IsActive));
        });

    [Fact]
    public void Spawn_points_are_marked_once_in_their_teams_colours() =>
        Isolated.Run(() =>
        {
            // The container holds one child per team, named by the team's number, and the spawn
            // points lie beneath these.
            var points = SceneObject.Create("Points");
            points.AddChild("0").AddChild("West", new(-5, 0, 0));
            points.AddChild("1").AddChild("East", new(5, 0, 0));
            var (red, blue) = (new Material(Shading.Lit), new Material(Shading.Lit));
            var markers = new SceneObject("Markers")
                .With(
                    new VisibleSpawnPointsPM
                    {
                        materialRed = red,
                        materialBlue = blue,
                        containerNames = ["Points"],
                    }
                )
                .Spawn();

            // The tank appears twice, as in two battles. The second time must add no markers, so
            // exactly two are expected.
            for (var battle = 0; battle < 2; battle++)
            {
                Dispatcher.Send(EventId.MainTankAppeared, new EventInfo_I(1));
                Isolated.Tick();
            }

            Assert.Equal(
                [(-5f, red), (5f, blue)],
                markers.Children.Select(cube => (cube.Position.X, cube.Require<MeshRenderer>().SharedMaterial!))
            );
        });
}
