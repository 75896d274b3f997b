/*
 * Keeps one persistent object whose children are the cubes. Each time the main tank appears, the
 * old cubes are destroyed and new ones are placed at the points found in the named containers of
 * the stage.
 */
namespace Jorvat.Spares.Battle;

/// <summary>A map maker's aid that marks every spawn point with a cube in its team's colour, in one battle after another.</summary>
public sealed class VisibleSpawnPointsPM : Component
{
    static VisibleSpawnPointsPM? instance;

    public required Material materialRed;
    public required Material materialBlue;
    public required string[] containerNames;
    public Vector3 scale = Vector3.One;

    protected override void OnCreated()
    {
        // A later copy destroys itself and returns before it listens, so the cubes are not placed
        // twice.
        if (instance != null)
        {
            SceneObject.Destroy();
            return;
        }

        instance = this;
        SceneObject.IsPersistent = true;
        this.Listen(EventId.MainTankAppeared, PlaceMarkers);
    }

    void PlaceMarkers()
    {
        // The object outlives the battle, and so would the cubes of the previous one.
        SceneObject.DestroyChildren();
        foreach (var container in Stage.Objects().Where(node => containerNames.Contains(node.Name)).ToList())
        {
            // The children named "0" and "1" hold the teams' points; a container that lacks one is
            // simply marked for the other.
            Mark(container.Child("0"), materialRed);
            Mark(container.Child("1"), materialBlue);
        }
    }

    void Mark(SceneObject? team, Material material)
    {
        foreach (var point in team?.Children.ToList() ?? [])
        {
            var marker = SceneObject.AddChild(point.Name);
            marker.Position = point.Position;
            marker.LocalScale = scale;
            marker.Add(new MeshRenderer { Mesh = BasicMeshes.Box(Vector3.One), SharedMaterial = material });
        }
    }
}
