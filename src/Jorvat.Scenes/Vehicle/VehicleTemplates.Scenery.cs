/*
 * Prepares a baked map for battle: it adds the object that holds the track marks, then goes
 * through the trees and the clutter and makes each item breakable. MakeBreakable relies on every
 * item having a Whole node with a Trigger below it.
 */
using Jorvat.Game.Vehicle;
using Jorvat.Scenes.Presentation;

namespace Jorvat.Scenes.Vehicle;

public static partial class VehicleTemplates
{
    /// <summary>Lets a baked map take track marks, and its trees and clutter break.</summary>
    public static void Furnish(SceneObject map)
    {
        var marks = new Material(Shading.Overlay) { Name = "Skidmarks", Color = new Color(1, 1, 1, 0.2f) };
        map.AddChild("Skidmarks").With(new MeshRenderer { SharedMaterial = marks }, new Skidmarks { maxMarks = 1024 });

        // A tree may lack a Broken node and then has no stump, whereas clutter must have one to be
        // replaced by.
        foreach (var tree in map.Child("LevelObjects/Trees")!.Children)
            MakeBreakable(
                tree,
                new CrashableObjectTree { stump = tree.Child("Broken"), sounds = [SoundLibrary.TreeFall] },
                // The trunk plays no effect of its own.
                new CrashableObjectBase { particleTemplatePaths = [EffectPaths.Leaves] }
            );
        foreach (var item in map.Child("LevelObjects/Clutter")!.Children)
            MakeBreakable(
                item,
                new CrashableObjectReplace
                {
                    crashObject = item.Child("Broken")!,
                    particleTemplatePaths = [EffectPaths.Splinters],
                    sounds = [SoundLibrary.WoodCrash, SoundLibrary.StoneCrash],
                }
            );
    }

    /// <summary>
    /// The crashables go on the whole item in the order given, and the trigger gets those same
    /// instances, so one touch can reach them all.
    /// </summary>
    static void MakeBreakable(SceneObject item, params CrashableObjectBase[] crashables)
    {
        var whole = item.Child("Whole")!;
        whole.Child("Trigger")!.Add(new CrashTriggerCollision { crashableObjects = [.. crashables.Select(whole.Add)] });
    }
}
