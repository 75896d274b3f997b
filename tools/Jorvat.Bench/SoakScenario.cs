using Jorvat.Game.Data;
using Jorvat.Playtest;

namespace Jorvat.Bench;

/// <summary>
/// Twenty battles in a row, on the maps in turn, and what the game holds on to in the hangar after each. On the way it
/// counts who is hit as soon as he appears.
/// </summary>
static class SoakScenario
{
    const int Battles = 20;
    const int FightSeconds = 60;

    public static void Run()
    {
        using var game = new SoloGame();
        SoloGame.Play(SoloGame.UntilMenu(), Figures.Tick);
        int[] maps = SoloGame.Maps;
        double[] held = new double[Battles];
        var tally = new LifeTally();
        for (int battle = 0; battle < Battles; battle++)
        {
            var mode = battle / maps.Length % 2 == 0 ? GameData.GameMode.Team : GameData.GameMode.Deathmatch;
            SoloGame.Play(
                Steps.Chain(
                    SoloGame.EnterBattle(maps[battle % maps.Length], mode),
                    Steps.Fight(FightSeconds),
                    SoloGame.LeaveBattle()
                ),
                () =>
                {
                    Figures.Tick();
                    tally.Add();
                }
            );
            held[battle] = Figures.Mebibytes(GC.GetTotalMemory(forceFullCollection: true));
            Figures.Print($"held_mib_after_{battle + 1}", held[battle]);
        }
        tally.Print();
        Figures.Print("memory_growth_percent", (held[^1] / held[1] - 1) * 100);
    }
}
