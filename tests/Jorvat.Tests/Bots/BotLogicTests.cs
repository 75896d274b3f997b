/*
 * Checks three pieces of bot logic without a battle: steering towards a point, handing out names
 * and finding a way through waypoints. The route test gives the same four zones to two graphs, one
 * built from scene objects and one read from text, and expects the same answers from both.
 */
using Jorvat.Game.Bots;
using Jorvat.Spares.Bots;
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Bots;

public class BotLogicTests
{
    /// <summary>
    /// A point at 45 degrees to the right gets full steering and a throttle of 0.293. One straight
    /// behind gets a full turn to the left and no throttle.
    /// </summary>
    [Theory]
    [InlineData(0.707f, 0.707f, 1, 0.293f), InlineData(0, 1, 0, 1), InlineData(1, 0, 1, 0), InlineData(0, -1, -1, 0)]
    public void A_bot_drives_at_what_is_ahead_and_turns_on_the_spot_for_the_rest(
        float right,
        float ahead,
        float steering,
        float throttle
    )
    {
        var controls = TankBotAI.Toward(right, ahead);
        Assert.Equal(steering, controls.Steering, 0.001f);
        Assert.Equal(throttle, controls.Throttle, 0.001f);
    }

    [Fact]
    public void A_damaged_name_ends_the_list_and_the_rest_are_handed_out_in_turn() =>
        Run(() =>
        {
            var names = new BotNames(
                new JsonPrefs(
                    """{"bots":{"names":[{"name":"A","countryCode":"DE"},{"name":"B","countryCode":"fr"},{"name":"C"}]}}"""
                )
            );
            Assert.Contains("Error while parsing separate bot name", Assert.Single(TakeErrors()));
            // C has no country code and is left out, so the third call starts again at A. The code
            // "DE" comes out in lower case.
            Assert.Equal(
                [new("A", "de"), new("B", "fr"), new BotName("A", "de")],
                Enumerable.Range(0, 3).Select(_ => names.GetName(true))
            );
        });

    // Zones of radius 6 at x = 0, 10 and 20 in a row, and one on its own at x = 100.
    [Theory]
    [InlineData(1, true, new float[] { 1 }), InlineData(21, true, new float[] { 21, 20, 10 })]
    [InlineData(100, false, new float[] { 20, 10 })]
    public void Both_waypoint_graphs_give_the_route_from_its_end_backwards(float finish, bool found, float[] route) =>
        Run(() =>
        {
            var draft = new SceneObject("Graph");
            foreach (float x in new[] { 0, 10, 20, 100 })
                draft.AddChild("Zone", new(x, 0, 0)).Add(new PathNode { Radius = 6 });
            // The text starts with the number of zones. Each zone has a line with position and
            // radius, then one with the number of its links and their indexes: "2,0,2" means two
            // links, to zones 0 and 2.
            Resources.Register(
                "Jorvat/ways/row",
                () => "4\r\n0,0,0,6\r\n1,1\r\n10,0,0,6,true\r\n2,0,2\r\n20,0,0,6\r\n1,1\r\n100,0,0,6\r\n0"
            );
            var built = draft.Add<PathGraph>();
            var read = draft.Add(new PathGraphOptimized { graphName = "row" });
            draft.Spawn();

            foreach (var search in new[] { built.FindPath, read.FindPath })
            {
                List<PathGraph.Node> path = [];
                Assert.Equal(found, search(Vector3.Zero, new(finish, 0, 0), path));
                // The zone at the start is filtered out, so a graph may list it or not. For 100
                // the search returns false and still leaves the way to 20, the last zone it can
                // reach.
                Assert.Equal(route, path.Select(node => node.position.X).Where(x => x != 0));
            }
        });
}
