using Jorvat.Engine.Hosting;
using Jorvat.Engine.Running;
using Jorvat.Game.Battle;
using Jorvat.Game.Hangar;
using Jorvat.Playtest;
using Jorvat.Scenes.Battle;

namespace Jorvat.Bench;

/// <summary>Twenty battles in a row, on the maps in turn, and what the game holds on to in the hangar after each.</summary>
static class SoakScenario
{
    const int Battles = 20;
    const int FightSeconds = 60;

    static readonly TimeSpan Refuelling = TimeSpan.FromMinutes(20);

    public static void Run()
    {
        using var game = new SoloGame();
        SoloGame.Play(SoloGame.UntilMenu(), Figures.Tick);
        int[] maps = [.. BakedMap.SceneNames.Select(Enum.Parse<GameManager.MapId>).Select(map => (int)map)];
        double[] held = new double[Battles];
        for (int battle = 0; battle < Battles; battle++)
        {
            SoloGame.Play(
                Steps.Chain(SoloGame.EnterBattle(maps[battle % maps.Length]), Steps.Fight(FightSeconds), Leave()),
                Figures.Tick
            );
            ((ManualClock)App.Host.Clock).Advance(Refuelling);
            held[battle] = Figures.Mebibytes(GC.GetTotalMemory(forceFullCollection: true));
            Figures.Print($"held_mib_after_{battle + 1}", held[battle]);
        }
        Figures.Print("memory_growth_percent", (held[^1] / held[1] - 1) * 100);
    }

    static IEnumerable Leave()
    {
        BattleController.EndBattle(BattleController.EndBattleCause.Timeouted);
        foreach (object frame in Steps.Pause(3))
            yield return frame;
        BattleController.ExitToHangar(normalExit: true, "soak");
        foreach (
            object frame in Steps.Chain(
                Steps.Until(() => HangarController.Instance is { IsInitialized: true }, patience: 120),
                Steps.Pause(5)
            )
        )
            yield return frame;
    }
}
