using Jorvat.Engine.Rendering;
using Jorvat.Engine.Routines;
using Jorvat.Engine.Scenes;
using Jorvat.Game.Data;
using Jorvat.Scenes.Hangar;

namespace Jorvat.Desktop;

/// <summary>
/// Uses the loading screen's first pause to do once, unseen, what is slow only the first time: reading the hangar's
/// assets, building its pages and compiling its shaders. Each step has a frame of its own.
/// </summary>
static class HangarWarmUp
{
    public static async Task Run()
    {
        Precompiler.ReplayLastHangar();
        var hangar = GameData.HangarSceneName;
        await Frames.Next();
        Stage.Draft(hangar);
        await Frames.Next();
        var hall = BakedHall.Build(hangar);
        hall.AddChild("Camera").Add(new Camera());
        hall.Spawn();
        await Frames.Skip(2);
        hall.Destroy();
    }
}
