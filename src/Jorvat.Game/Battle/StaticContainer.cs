// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Battle;

/// <summary>Who is whose friend in battle, and the layers that follow from it.</summary>
public static class StaticContainer
{
    public static int EnemyLayerMask => MiscTools.GetLayerMask(Layer.Key.Enemy);
    public static int ParallelWorldLayer => Layer.NumberOf(Layer.Key.ParallelWorld);

    public static bool AreFriends(VehicleController first, VehicleController second) =>
        GameData.IsMode(GameData.GameMode.Team) && first.data.teamId == second.data.teamId;
}
