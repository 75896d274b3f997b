/*
 * Adds short forms to the hangar types, each resting on one call or field of the type, and a
 * lookup of a component in a named child of a window that logs what is missing.
 */
using Jorvat.Game.Hangar;

namespace Jorvat.Spares.Hangar;

/// <summary>What other editions ask of this topic's types, and this one never does.</summary>
public static class HangarMembers
{
    extension(HangarVehicle vehicle)
    {
        public Mesh? BodyMesh => vehicle.BodyRenderer?.Mesh;
    }

    extension(UserVehicle vehicle)
    {
        // Ends the trial by trying on the pattern given, so it takes the same path as beginning
        // one.
        public void EndCamouflageTrialWith(Pattern? pattern) => vehicle.TryOnCamouflage(pattern);

        public void EndDecalTrialWith(Decal? decal) => vehicle.TryOnDecal(decal);
    }

    extension(Bodykit bodykit)
    {
        // Pads to at least two digits: 7 gives "07", and 123 stays "123".
        public string IdString => $"{bodykit.id:00}";
    }

    extension(BodykitController controller)
    {
        public void ResetDecal() => controller.DrawDecal(null);
    }

    extension(ConsumableInventory)
    {
        // An empty cell is one that holds the Empty marker, so this is a plain search for that
        // value.
        public static bool HasEmptyCell() => ConsumableInventory.Contains(ConsumableInventory.Empty);
    }

    extension(HangarModuleWindow window)
    {
        public T? GetComponentInChild<T>(string childName)
            where T : Component
        {
            var child = window.SceneObject.Child(childName);
            var component = child?.Get<T>();
            // The child is tested first, so a missing one is not reported as a missing component
            // as well. Both cases return null after logging.
            if (child is null)
                Log.Error($"There is no child '{childName}'");
            else if (component is null)
                Log.Error($"There is no component '{typeof(T).Name}' in child '{childName}'");
            return component;
        }
    }
}
