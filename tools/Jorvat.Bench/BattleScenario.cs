using Jorvat.Engine.Hosting;
using Jorvat.Game.Battle;
using Jorvat.Playtest;

namespace Jorvat.Bench;

/// <summary>A battle of ten with its HUD and without a window. The relay and the backend run in the same frames, and count.</summary>
static class BattleScenario
{
    const int Map = 701;
    const int WarmUpSeconds = 90;
    const int Seconds = 120;
    const int TalliedSeconds = 240;

    public static void Run()
    {
        using var game = new SoloGame();
        SoloGame.Play(
            Steps.Chain(SoloGame.UntilMenu(), SoloGame.EnterBattle(Map), Steps.Fight(WarmUpSeconds)),
            Figures.Tick
        );
        var frames = new FrameRecord();
        SoloGame.Play(Steps.Fight(Seconds), () => frames.Add(Figures.Tick));

        Figures.Print("vehicles", BattleController.allVehicles.Count);
        Figures.Print("seconds_played", frames.Milliseconds.Count * ManualClock.Frame.TotalSeconds);
        Figures.Print("times_real_time", ManualClock.Frame.TotalMilliseconds / frames.Milliseconds.Average());
        Figures.Print("processor_ms", frames.ProcessorMilliseconds);
        Figures.Print("bytes_per_frame", frames.BytesPerFrame);
        TallyFightsOnAllMaps();
    }

    static void TallyFightsOnAllMaps()
    {
        var tally = new FightTally();
        var views = new List<CameraTally>();
        foreach (var map in SoloGame.Maps)
        {
            SoloGame.Play(Steps.Chain(SoloGame.LeaveBattle(), SoloGame.EnterBattle(map)), Figures.Tick);
            tally.Join();
            var view = new CameraTally();
            views.Add(view);
            SoloGame.Play(
                Steps.Fight(TalliedSeconds),
                () =>
                {
                    Figures.Tick();
                    view.Add();
                }
            );
        }
        var minutes = SoloGame.Maps.Length * TalliedSeconds / 60.0;
        tally.Print(minutes);
        Figures.Print("own_tank_hidden_percent", views.Average(view => view.HiddenPercent));
        Figures.Print("own_tank_hidden_percent_worst_map", views.Max(view => view.HiddenPercent));
        Figures.Print("camera_jumps_per_minute", views.Sum(view => view.Jumps) / minutes);
    }
}
