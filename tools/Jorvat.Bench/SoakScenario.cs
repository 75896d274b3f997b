using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Playtest;
using Jorvat.Playtest.Proving;
using Jorvat.Scenes.Battle;

namespace Jorvat.Bench;

/// <summary>
/// Twenty battles in a row, on the maps in turn, and what the game holds on to in the hangar after each. On the way it
/// counts who is hit as soon as he appears, and where the ground crowds the camera.
/// </summary>
static class SoakScenario
{
    const int Battles = 20;
    const int FightSeconds = 60;

    public static void Run()
    {
        using var game = new SoloGame();
        SoloGame.Play(SoloGame.UntilMenu(), Figures.Tick);
        var maps = SoloGame.Maps;
        var held = new double[Battles];
        var tally = new LifeTally();
        var room = new CameraRoom();
        var cramped = new List<double>();
        for (var battle = 0; battle < Battles; battle++)
        {
            var map = maps[battle % maps.Length];
            var mode = battle / maps.Length % 2 == 0 ? GameData.GameMode.Team : GameData.GameMode.Deathmatch;
            SoloGame.Play(
                Steps.Chain(
                    SoloGame.EnterBattle(map, mode),
                    MeasureRoom(map),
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
        Figures.Print("camera_cramped_percent", cramped.Average());
        Figures.Print("camera_cramped_percent_worst_map", cramped.Max());
        Figures.Print("memory_growth_percent", (held[^1] / held[1] - 1) * 100);

        IEnumerable MeasureRoom(int map)
        {
            cramped.Add(100 * room.CrampedShare(new BakedMap(((GameManager.MapId)map).ToString())));
            yield break;
        }
    }
}
