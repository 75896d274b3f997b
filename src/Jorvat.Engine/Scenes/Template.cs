using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Scenes;

/// <summary>A recipe for a tree of objects. Every copy is built anew, so copies share nothing.</summary>
public class Template(Func<SceneObject> build)
{
    /// <summary>A copy that is not in the scene yet: its fields can be read and set before any hook runs.</summary>
    public SceneObject Draft()
    {
        var draft = build();
        draft.Name += "(Clone)";
        return draft;
    }

    public SceneObject Instantiate(SceneObject? parent = null) => Draft().Spawn(parent);

    public SceneObject Instantiate(Vector3 position, Quaternion rotation, SceneObject? parent = null)
    {
        var draft = Draft();
        draft.LocalPosition = parent?.ToLocalPoint(position) ?? position;
        draft.LocalRotation = parent is null ? rotation : parent.Rotation.Inverse() * rotation;
        return draft.Spawn(parent);
    }
}
