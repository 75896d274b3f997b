/*
 * Prepares a baked map for battle by adding one object for track marks and making each tree and
 * piece of clutter breakable. Every crashable passes through Voiced for its particles before
 * MakeBreakable attaches it.
 */
namespace Jorvat.Scenes.Vehicles;

public static partial class VehicleTemplates
{
    /// <summary>Lets a baked map take track marks, and its trees and clutter break.</summary>
    public static void Furnish(SceneObject map)
    {
        var marks = new Material(Shading.Overlay) { Name = "Skidmarks", Color = new Color(1, 1, 1, 0.2f) };
        map.AddChild("Skidmarks").With(new MeshRenderer { SharedMaterial = marks }, new Skidmarks { maxMarks = 1024 });

        foreach (var tree in map.Child("LevelObjects/Trees")!.Children)
            MakeBreakable(tree, Voiced(new CrashableObjectTree { stump = tree.Child("Broken") }));
        foreach (var item in map.Child("LevelObjects/Clutter")!.Children)
            MakeBreakable(item, Voiced(new CrashableObjectReplace { crashObject = item.Child("Broken")! }));
    }

    static void MakeBreakable(SceneObject item, CrashableObjectBase crashable)
    {
        var whole = item.Child("Whole")!;
        // Add returns the crashable it has put on the whole item, so the trigger below holds that
        // very instance.
        whole.Child("Trigger")!.Add(new CrashTriggerCollision { crashableObjects = [whole.Add(crashable)] });
    }
}
