using Jorvat.Playtest.Proving;
using Jorvat.Scenes.Battle;

namespace Jorvat.Tests.Art;

/// <summary>The camera passes through all that stands on the ground, so only hills may push it up to the own tank.</summary>
public class CameraRoomTests
{
    /// <summary>What is left is the foot of the steepest slopes.</summary>
    const double ToleratedShare = 0.0005;

    [Fact]
    public void On_every_map_the_camera_has_room_behind_the_own_tank() =>
        Isolated.Run(() =>
        {
            Layer.DefineAll();
            var room = new CameraRoom();
            foreach (var name in BakedMap.SceneNames)
            {
                var map = new BakedMap(name);
                var root = map.Build().Spawn();
                var share = room.CrampedShare(map);
                Assert.True(share < ToleratedShare, $"{name}: {share:P} of the views are cramped.");
                root.DestroyNow();
            }
        });
}
