/*
 * Copies position, rotation, field of view and projection kind once per call to Set; later changes
 * of the source are not followed.
 */
namespace Jorvat.Spares.Presentation;

/// <summary>Makes the camera on its object see what another sees.</summary>
public sealed class EasyCamera : Component
{
    public void Set(Camera sourceCamera)
    {
        // Checked before anything is moved, so an object without a camera stays where it is.
        if (SceneObject.Get<Camera>() is not { } camera)
        {
            Log.Error($"{SceneObject.Name} doesn't contain Camera component!", this);
            return;
        }
        SceneObject.Place(sourceCamera.SceneObject.Position, sourceCamera.SceneObject.Rotation);
        camera.FieldOfView = sourceCamera.FieldOfView;
        camera.Orthographic = sourceCamera.Orthographic;
    }
}
