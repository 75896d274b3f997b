using Jorvat.Game.Battle;

namespace Jorvat.Playtest;

public static partial class Steps
{
    /// <summary>Drives at enemies, aims and fires, for that long or until the battle ends.</summary>
    public static IEnumerable Fight(double seconds)
    {
        if (BattleController.MyVehicle == null)
            throw new PlaytestException("There is no own vehicle to fight with.");
        using var fighter = new Fighter();
        foreach (var frame in Pause(seconds))
        {
            if (BattleController.Instance == null || BattleController.IsBattleFinished)
                break;
            fighter.Act();
            yield return frame;
        }
        fighter.Dispose();
        yield return null;
    }
}
