namespace Jorvat.Art.Items;

/// <summary>The arrow that shows the way in the first battle. It points along z.</summary>
public static class LessonArrow
{
    public static Model Model
    {
        get
        {
            var mesh = new MeshDraft()
                .Glow(0xE07818)
                .Lathe(default, Vector3.UnitZ, 8, (0.17f, -0.95f), (0.17f, 0.1f))
                .Glow(0xFFC840)
                .Lathe(default, Vector3.UnitZ, 8, (0.44f, 0.1f), (0, 1));
            var root = new ModelNode(nameof(LessonArrow));
            root.Add(new("Mesh") { Mesh = mesh.ToMesh(), Shadows = ShadowCasting.None });
            return new Model(root);
        }
    }
}
